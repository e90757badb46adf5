import { serverUnavailableText } from '@/core/api/serverUnavailable'
import { captchaPlacements } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { cleanCaptcha } from '../captcha/captchaActions'

/** The address at which the link of an e-mail arrives. */
export const recoveryAddress = '/forgotPassword'

export function showRegistration() {
  cleanCaptcha(captchaPlacements.REGISTRATION)
  modalActions.setData({ action: 'registration', showLogo: true })
}

export const showRecovery = () => modalActions.setData({ action: 'recoveryPassword', showLogo: true })

/** Which of the two is open over the sign-in page. */
export function selectEntryWindow({ modal }: RootState) {
  const action = modal.data?.action
  return action === 'registration' || action === 'recoveryPassword' ? action : undefined
}

/** The code of a window has not arrived; the next tap asks for it again. */
export const tellMissingCode = () => void popupService.showAlert({ iconType: 'error', text: serverUnavailableText() })
