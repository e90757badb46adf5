import { warnOfUnansweredDocument } from '@/confirmation/flow/signingMark'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, resetFetchTimers } from '@/core/data/fetchData'
import { ports } from '@/core/ports'
import { userActions } from '@/core/session/appSlice'
import { sessionTimer } from '@/core/session/sessionTimer'
import { localStore } from '@/core/storage/localStore'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { initRoutes } from '@/navigation/routeInit'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { productRefreshPlan } from '@/products/productRefreshPlan'
import { rememberedCustomer } from './rememberedCustomer'

declare module '@/core/data/configs' {
  interface NotificationConfig {
    readonly firstLoginNotificationText?: string
  }
}

/** The server's answer to a sign-in. Without it the client goes on with a session that still lives. */
interface SignIn {
  readonly userId?: string
  readonly firstSuccessfulLogin?: boolean
  /** What the bank has to say to the customer. */
  readonly notifications?: readonly string[]
}

/** Opened with the request of the sign-in. */
export const signInLoader = 'loginByPass'

const customerData = [
  dataIds.CONFIGS,
  dataIds.USER,
  dataIds.USER_SERVICES,
  dataIds.MASKING_FIELDS,
  dataIds.BANK_SERVICES,
  dataIds.FPS_PAY_LINKED_ACCOUNTS,
  dataIds.LIMITS_CONFIGS,
] as const

/** The money comes first, and waits for no code; the long dictionaries follow it. */
function askForProducts() {
  const { ACCOUNTS, BROKERAGEACCOUNTS, CARDS, DEPOSITS, CREDITS, BANKS, BINS } = dataIds
  void fetchData(productRefreshPlan.getListByEvent(productRefreshPlan.constants.LOGIN))
  void fetchData([ACCOUNTS, CARDS, DEPOSITS, CREDITS, BROKERAGEACCOUNTS, BANKS, BINS])
}

/** What the device keeps for one customer is not for the next one. */
function receiveCustomer(userId: string) {
  if (localStore.get('lastUserId') !== userId) rememberedCustomer.giveWay()
  localStore.set('lastUserId', userId)
  localStore.set('userId', userId)
  userActions.authorizeSuccess()
  void device.setScreenshotPermission(false)
}

function armSessionTimer() {
  const { userProfileInfo } = selectData(dataIds.USER)(getState())
  if (!userProfileInfo) return
  const { sessionExpirationTime = 0, sessionExpirationTimeBeforeTimer: beforeTimer } = userProfileInfo
  sessionTimer.reinit(sessionExpirationTime * 60, (beforeTimer ?? 0) * 60, beforeTimer !== undefined)
  sessionTimer.startSessionTimer()
}

async function showServerNotifications(texts: readonly string[]) {
  for (const text of texts) await popupService.showAlert({ title: localize('common/attention'), text })
}

/** The start of the signed-in client. It ends when the customer's pages are there. */
export async function onLoginSuccess({ userId, firstSuccessfulLogin, notifications = [] }: SignIn = {}): Promise<void> {
  if (userId) receiveCustomer(userId)
  const isSameCustomer = sameCustomer()
  AppLoader.showPageLoader()
  resetFetchTimers()
  const code = ports.loadCustomerCode()
  await fetchData(customerData)
  if (isSameCustomer()) askForProducts()
  // What a page reads before its texts are there it would go on showing by the names of their keys.
  await code
  const { omniSync } = await import('@/core/omni/omniSync')

  if (isSameCustomer()) {
    rememberedCustomer.renew()
    void omniSync.init()
    initRoutes()
    armSessionTimer()
    void omniSync.syncSession()
  }
  void AppLoader.hidePageLoader()
  void AppLoader.hidePageLoader(signInLoader)
  if (!isSameCustomer()) return

  void warnOfUnansweredDocument()
  const greeting = selectData(dataIds.CONFIGS)(getState()).notification?.firstLoginNotificationText
  if (firstSuccessfulLogin && greeting) void popupService.showAlert({ title: ' ', text: greeting })
  void showServerNotifications(notifications)
}
