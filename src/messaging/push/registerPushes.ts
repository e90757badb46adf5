import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { localStore } from '@/core/storage/localStore'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { pushCodes } from './pushCodes'
import { pushRegistration } from './pushRegistration'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    /** When this changes, every customer is asked again. */
    readonly pushPostfix?: string
  }
}

/** Asks once on each phone whether the customer wants confirmation codes by push. */
async function offerCodes() {
  const isSameCustomer = sameCustomer()
  const askedKey = `isAskedToGetSmsByPush${selectData(dataIds.CONFIGS)(getState()).tarvikbankConfig?.pushPostfix ?? ''}`
  if (!selectData(dataIds.USER)(getState()).actions?.canGetOneTimePasswordByPush || localStore.get(askedKey)) return
  await pushCodes.getIsMaster()
  if (!isSameCustomer() || getState().pushNotifications.isMaster !== false) return
  localStore.set(askedKey, true)
  const isWanted = await popupService.askYesOrNo({
    title: localize('user/pushNotifications/smsByPush/title'),
    text: localize('user/pushNotifications/smsByPush/text'),
  })
  if (isWanted) await pushCodes.setIsMaster(true)
}

/** Called after a sign-in: registers this phone for the customer's pushes. */
export async function registerPushNotificationsToken() {
  const isSameCustomer = sameCustomer()
  if (!device.isPushNotificationsAllowed() || !(await pushRegistration.isPermitted()) || !isSameCustomer()) return
  if ((await pushRegistration.register()) && isSameCustomer()) await offerCodes()
}
