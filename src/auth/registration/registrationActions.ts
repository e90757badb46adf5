import { captchaPlacements } from '@/core/serverValues'
import { modalActions } from '@/platform/modal/modalSlice'
import { cleanCaptcha } from '../captcha/captchaActions'

export const registrationActions = {
  /** Opens the registration over the sign-in page. */
  showWindow() {
    cleanCaptcha(captchaPlacements.REGISTRATION)
    modalActions.setData({ action: 'registration', showLogo: true })
  },
}
