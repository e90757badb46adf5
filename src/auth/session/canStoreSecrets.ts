import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { isCanceledByUser, secureStorage } from '@/platform/device/secureStorage'
import { popupService } from '@/platform/dialogs/popupService'
import { pinMarks } from './thisDevice'

async function openSafe() {
  const text = getState().app.ios ? 'login/pin/lockScreenMessage/iOS' : 'login/pin/lockScreenMessage'
  await secureStorage.init({ setLockScreen: true, textLockScreen: localizeText(text) })
  // Waits until the customer is back from the phone's settings.
  if (!(await secureStorage.init())) throw new Error('The phone’s safe stays closed')
}

/**
 * Whether this phone can store a new PIN or secret, which is asked before the bank gets it. A phone without a lock screen
 * has no safe, so the customer is asked to set one, and told if something else is wrong.
 */
export async function canStoreSecrets(): Promise<boolean> {
  try {
    if (secureStorage.isCanUseKeychain()) await openSafe()
    await pinMarks.tryStoring()
    return true
  } catch (error) {
    if (!isCanceledByUser(error))
      await popupService.showAlert({
        iconType: 'error',
        title: localize('popup/error'),
        text: localize('login/pin/notStored'),
      })
    return false
  }
}
