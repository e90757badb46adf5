import { serverUnavailableText } from '@/core/api/serverUnavailable'
import type { RootState } from '@/core/store/state'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { captchaSlice } from '../captcha/captchaSlice'

/** The address that the link in a recovery e-mail opens. */
export const recoveryAddress = '/forgotPassword'

/** The form of the sign-in page, which lies under these windows. */
export const loginFormName = 'LoginBlockForm'

export function showRegistration() {
  captchaSlice.cleanCaptcha('REGISTRATION')
  modalActions.setData({ action: 'registration', showLogo: true })
}

export const showRecovery = () => modalActions.setData({ action: 'recoveryPassword', showLogo: true })

/** The window that is open over the sign-in page, if any. */
export function selectEntryWindow({ modal }: RootState) {
  const action = modal.data?.action
  return action === 'registration' || action === 'recoveryPassword' ? action : undefined
}

/** Tells the customer that a window's code could not be loaded. The next tap tries again. */
export const tellMissingCode = () => void popupService.showAlert({ iconType: 'error', text: serverUnavailableText() })
