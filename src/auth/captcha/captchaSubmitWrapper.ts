import { saltedSha1 } from '@/core/crypto/hash'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import type { StartText } from '@/i18n/startText'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import {
  cleanCaptcha,
  isCaptchaEnabled,
  keepPassedCode,
  refreshCaptcha,
  refusalOf,
  refuseCode,
  requestCaptcha,
} from './captchaActions'
import type { Captcha, CaptchaPlacement } from './captchaSlice'

interface CaptchaValues {
  readonly username?: string | undefined
  /** What the customer read from the picture. */
  readonly captchaCode?: string | undefined
}

const tell = (text: StartText) =>
  popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text: localize(text) })

/** Has the server check the typed code, and tells the customer what is wrong with it. */
async function passes(
  placement: CaptchaPlacement,
  shown: Captcha | undefined,
  { username: login, captchaCode = '' }: CaptchaValues,
) {
  const captchaId = shown?.showCaptcha ? shown.captchaId : undefined
  const code = captchaId ? { captchaId, captchaCode: saltedSha1(captchaCode, captchaId) } : {}
  const answer = await requestCaptcha({ placement, login, ...code })
  if (!answer) {
    await tell('common/bankSilent')
    return false
  }
  const refusal = refusalOf(answer, shown?.showCaptcha === true)
  if (refusal) {
    if (getState().captcha[placement]?.showCaptcha) refuseCode({ placement, refusal })
    else await tell(refusal)
    return false
  }
  if (!answer.showCaptcha) return true
  await refreshCaptcha(placement, login)
  return false
}

/**
 * Wraps a form's submit: the picture code of the placement is checked first. The result is that of the form's own
 * submit, or "captchaNeeded" if it did not run; the customer then sees a new picture. After "unreachable" the form can
 * be sent again without another code.
 */
export const captchaSubmitWrapper =
  <Values extends CaptchaValues, Result>(
    placement: CaptchaPlacement,
    submit: (values: Omit<Values, 'captchaCode'>, captchaId?: string) => Promise<Result>,
  ) =>
  async ({ captchaCode, ...values }: Values): Promise<Result | 'captchaNeeded'> => {
    const shown = getState().captcha[placement]
    const captchaId = shown?.captchaId
    const login = values.username ?? ''
    if (!isCaptchaEnabled(placement)(getState())) {
      device.closeKeyboard()
      return submit(values, captchaId)
    }
    const hasPassed = shown?.passedFor === login
    if (!hasPassed && !(await passes(placement, shown, { ...values, captchaCode }))) return 'captchaNeeded'
    device.closeKeyboard()
    cleanCaptcha(placement)
    let result: Result | undefined
    try {
      result = await submit(values, captchaId)
      return result
    } finally {
      const isCodeUnused = result === 'unreachable' && (hasPassed || shown?.showCaptcha)
      if (isCodeUnused && captchaId) keepPassedCode({ placement, captchaId, passedFor: login })
      // After a sign-in the form is gone and needs no new picture.
      else if (!getState().app.userIsAuthorized) await refreshCaptcha(placement, values.username)
    }
  }
