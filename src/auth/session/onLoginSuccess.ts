import { warnOfUnansweredDocument } from '@/confirmation/flow/signingMark'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, resetFetchTimers } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { ports } from '@/core/ports'
import { userActions } from '@/core/session/appSlice'
import { sessionTimer } from '@/core/session/sessionTimer'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { changeChatVisitor } from '@/messaging/chat/visitorChange'
import { notificationActions } from '@/messaging/push/notificationsSlice'
import { initRoutes } from '@/navigation/routeInit'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import { productRefreshPlan } from '@/products/productRefreshPlan'
import type { LinkedInvoice } from '@/services/invoices/loadInvoices'
import { virtualKeyboardActions } from '@/ui/keyboard/virtualKeyboardSlice'
import { guardCustomer } from './guardCustomer'
import { rememberedCustomer } from './rememberedCustomer'

declare module '@/core/data/configs' {
  interface NotificationConfig {
    readonly firstLoginNotificationText?: string
  }
}

/** The server's answer to a sign-in. It is absent when the client continues a session that is still alive. */
interface SignIn {
  readonly userId?: string
  readonly firstSuccessfulLogin?: boolean
  /** Messages from the bank to the customer. */
  readonly notifications?: readonly string[]
}

/** The id of the loader that is shown from the sign-in's request on. */
export const signInLoader = 'loginByPass'

/** By these the client knows what else to ask for. */
const customerRights = [dataIds.CONFIGS, dataIds.USER, dataIds.USER_SERVICES] as const

const customerData = [
  ...customerRights,
  dataIds.MASKING_FIELDS,
  dataIds.FPS_PAY_LINKED_ACCOUNTS,
  dataIds.LIMITS_CONFIGS,
] as const

/** The products are requested first, before any code is loaded. The long dictionaries follow when they are there. */
async function askForProducts() {
  const { ACCOUNTS, BROKERAGEACCOUNTS, CARDS, DEPOSITS, CREDITS, BANKS, BINS } = dataIds
  const isSameCustomer = sameCustomer()
  void fetchData(productRefreshPlan.getListByEvent(productRefreshPlan.constants.LOGIN))
  await fetchData([ACCOUNTS, CARDS, DEPOSITS, CREDITS, BROKERAGEACCOUNTS])
  if (isSameCustomer()) void fetchData([BANKS, BINS])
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

async function startPushes(isNewSignIn: boolean) {
  const state = getState()
  if (!state.app.userIsAuthorized || !selectData(dataIds.USER_SERVICES)(state).pushNotifications) return
  const { pushCodes } = await import('@/messaging/push/pushCodes')
  await pushCodes.checkActivation()
  if (!isNewSignIn || !device.isNative()) return
  const { registerPushNotificationsToken } = await import('@/messaging/push/registerPushes')
  await registerPushNotificationsToken()
}

/** Loads the invoice if the customer has come by a shop's link. */
async function checkInvoice(location: { readonly search: string }): Promise<LinkedInvoice> {
  if (!location.search.includes('billNum')) return {}
  const code = await import('@/services/invoices/loadInvoices').catch(() => undefined)
  return code?.loadInvoices(location) ?? {}
}

/** Starts the signed-in client. Ends when the customer's pages are ready. */
export async function onLoginSuccess({ userId, firstSuccessfulLogin, notifications = [] }: SignIn = {}): Promise<void> {
  const { location } = getState().routing
  notificationActions.unmarkAppAsOpenedByPush()
  if (userId) {
    rememberedCustomer.receive(userId)
    userActions.authorizeSuccess()
  }
  // Forbidden until the customer's own setting has been read.
  void device.setScreenshotPermission(false)
  const isSameCustomer = sameCustomer()
  // A sign-in has its loader already. A second one would only stay longer.
  const loader = userId ? signInLoader : undefined
  if (!loader) AppLoader.showPageLoader()
  virtualKeyboardActions.setActive(false)
  resetFetchTimers()
  const code = ports.loadCustomerCode()
  const data = fetchData(customerData)
  await fetchData(customerRights)
  if (isSameCustomer()) void askForProducts()
  await data
  changeChatVisitor()
  // A page that reads its texts before they are loaded would keep showing their keys.
  await code
  const invoice = await checkInvoice(location)

  if (isSameCustomer()) {
    const types = [dataIds.BANK_SERVICES, { id: dataIds.FPS_SUBSCRIPTIONS, forced: true }] as const
    const lists = fetchData(types).then(() => isSameCustomer() && initRoutes())
    // Only the addresses that these lists open wait for them: without them they would be closed to the customer.
    const { pathname, search } = getState().routing.location
    if (/fpsSubscriptions|bankServices/i.test(pathname + search)) await lists
  }
  if (isSameCustomer()) {
    rememberedCustomer.renew()
    void omniSync.init()
    initRoutes()
    if (invoice.invoiceId) navigation.pushQuery(`/invoice/${encodeURIComponent(invoice.invoiceId)}`, '')
    armSessionTimer()
    guardCustomer()
    void omniSync.syncSession()
  }
  void AppLoader.hidePageLoader(loader)
  if (!isSameCustomer()) return

  void warnOfUnansweredDocument()
  if (invoice.serviceUnavailable) {
    const title = localize('invoices/serviceUnavailable/header')
    void popupService.showAlert({ title, text: localize('invoices/serviceUnavailable/message') })
  }
  ports.refreshWallets()
  const greeting = selectData(dataIds.CONFIGS)(getState()).notification?.firstLoginNotificationText
  if (firstSuccessfulLogin && greeting) void popupService.showAlert({ title: ' ', text: greeting })
  void showServerNotifications(notifications)
    .then(() => startPushes(Boolean(userId)))
    .catch(() => undefined)
}
