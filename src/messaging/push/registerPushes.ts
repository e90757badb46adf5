import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { localize } from '@/i18n/localize'
import { routeSelectors } from '@/navigation/routeSelectors'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { hasLayers } from '@/platform/layers'
import { hasToRead } from '../mail/mustRead'
import { pushCodes } from './pushCodes'
import { pushRegistration } from './pushRegistration'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** When this changes, every customer is asked again. */
    readonly pushPostfix?: string
  }
}

/** By then the next window has opened: those of the main page after the sign-in, or the code after a form. */
const settleTime = 1500
const pause = 500

/** On the pages of the bottom bar nothing has been begun, such as a payment by a shop's link. */
const { isMainPage, isHistoryPage, isChatPage, isServicePage, isSettingsPage } = routeSelectors
const restingPages = [isMainPage, isHistoryPage, isChatPage, isServicePage, isSettingsPage]

function isBusy() {
  const state = getState()
  return hasLayers() || hasToRead(state) || !restingPages.some(isCurrent => isCurrent(state))
}

/**
 * Waits until the customer has been free for a while: one thing is asked at a time, and between two windows that follow
 * each other the page is free for a moment.
 */
async function customerIsFree() {
  let freeTime = 0
  while (freeTime < settleTime) {
    await timeout(pause)
    freeTime = isBusy() ? 0 : freeTime + pause
  }
}

/** Asks once on each phone whether the customer wants confirmation codes by push. */
async function offerCodes() {
  const isSameCustomer = sameCustomer()
  const askedKey = `isAskedToGetSmsByPush${selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.pushPostfix ?? ''}`
  if (!selectData(dataIds.USER)(getState()).actions?.canGetOneTimePasswordByPush || localStore.get(askedKey)) return
  await pushCodes.getIsMaster()
  if (getState().pushNotifications.isMaster === false) await customerIsFree()
  if (!isSameCustomer() || getState().pushNotifications.isMaster !== false) return
  localStore.set(askedKey, true)
  const isWanted = await popupService.askYesOrNo({
    title: localize('user/pushNotifications/smsByPush/title'),
    text: localize('user/pushNotifications/smsByPush/text'),
    confirm: localize('popup/answer/switchOn'),
  })
  if (isWanted) await pushCodes.setIsMaster(true)
}

/** Called after a sign-in: registers this phone for the customer's pushes. */
export async function registerPushNotificationsToken() {
  const isSameCustomer = sameCustomer()
  if (!device.isPushNotificationsAllowed() || !(await pushRegistration.isPermitted()) || !isSameCustomer()) return
  if ((await pushRegistration.register()) && isSameCustomer()) await offerCodes()
}
