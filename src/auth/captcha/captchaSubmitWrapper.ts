import { saltedSha1 } from '@/core/crypto/hash'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { cleanCaptcha, isCaptchaEnabled, refreshCaptcha, refusalOf, refuseCode, requestCaptcha } from './captchaActions'
import type { CaptchaPlacement } from './captchaSlice'

interface CaptchaValues {
  readonly username?: string | undefined
  /** What the customer read from the picture. */
  readonly captchaCode?: string | undefined
}

/** Has the server check the typed code, and tells the customer what is wrong with it. */
async function passes(placement: CaptchaPlacement, { username: login, captchaCode = '' }: CaptchaValues) {
  const shown = getState().captcha[placement]
  const captchaId = shown?.showCaptcha ? shown.captchaId : undefined
  const code = captchaId ? { captchaId, captchaCode: saltedSha1(captchaCode, captchaId) } : {}
  const answer = await requestCaptcha({ placement, login, ...code })
  const refusal = refusalOf(answer, shown?.showCaptcha === true)
  if (refusal) {
    if (getState().captcha[placement]?.showCaptcha) refuseCode({ placement, refusal })
    else await popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: localize(refusal) })
    return false
  }
  if (!answer?.showCaptcha) return true
  await refreshCaptcha(placement, login)
  return false
}

/**
 * Wraps a form's submit: the picture code of the placement is checked first. The result is that of the form's own
 * submit, or "captchaNeeded" if it did not run; the customer then sees a new picture.
 */
export const captchaSubmitWrapper =
  <Values extends CaptchaValues, Result>(
    placement: CaptchaPlacement,
    submit: (values: Omit<Values, 'captchaCode'>, captchaId?: string) => Promise<Result>,
  ) =>
  async ({ captchaCode, ...values }: Values): Promise<Result | 'captchaNeeded'> => {
    const captchaId = getState().captcha[placement]?.captchaId
    if (!isCaptchaEnabled(placement)(getState())) {
      device.closeKeyboard()
      return submit(values, captchaId)
    }
    if (!(await passes(placement, { username: values.username, captchaCode }))) return 'captchaNeeded'
    device.closeKeyboard()
    cleanCaptcha(placement)
    try {
      return await submit(values, captchaId)
    } finally {
      // After a sign-in the form is gone and needs no new picture.
      if (!getState().app.userIsAuthorized) await refreshCaptcha(placement, values.username)
    }
  }
