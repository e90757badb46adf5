import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { captchaResults } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { device } from '@/platform/device/device'
import { type Captcha, type CaptchaPlacement, captchaSlice } from './captchaSlice'

type CaptchaSwitch = 'captchaEnable' | 'captchaPassRecEnable' | 'captchaRegEnable'

/** Phones have switches of their own. */
type CaptchaSwitches = Readonly<Partial<Record<CaptchaSwitch | `${CaptchaSwitch}Mobile`, boolean>>>

declare module '@/core/data/configs' {
  interface UserConfig extends CaptchaSwitches {}
}

const switches: Readonly<Record<CaptchaPlacement, CaptchaSwitch>> = {
  AUTHENTICATION: 'captchaEnable',
  PASSWORD_RECOVERY: 'captchaPassRecEnable',
  REGISTRATION: 'captchaRegEnable',
}

export const isCaptchaEnabled =
  (placement: CaptchaPlacement) =>
  (state: RootState): boolean => {
    const name = switches[placement]
    const { userConfig } = selectData(dataIds.CONFIGS)(state)
    return userConfig?.[device.isNative() ? (`${name}Mobile` as const) : name] === true
  }

interface CaptchaRequest {
  readonly placement: CaptchaPlacement
  readonly login?: string | undefined
  /** The code that the customer read from the picture of this id, hashed with it. */
  readonly captchaId?: string | undefined
  readonly captchaCode?: string | undefined
}

/** Asks whether a picture code is wanted, or has one judged. Nothing when the server gives no answer. */
export const requestCaptcha = ({ placement, login = '', captchaId = '', captchaCode = '' }: CaptchaRequest) =>
  captchaSlice.requestCaptcha(
    { url: 'v1/auth/captcha', method: 'POST', data: { captchaId, captchaCode, placement, login }, record: placement },
    placement,
  )

export const { cleanCaptcha } = captchaSlice

/** What to tell the customer of an answer; nothing when he may go on, or has yet to see his first picture. */
export function refusalOf(answer: Captcha | undefined, wasShown: boolean): TextKey | undefined {
  if (!answer) return wasShown ? 'login/unknownCaptchaError' : 'common/serverNotAvailable'
  switch (answer.resultCode) {
    case captchaResults.INVALID_CAPTCHA:
      return wasShown ? 'login/wrongCode' : undefined
    case captchaResults.EXPIRED_CAPTCHA:
      return wasShown ? 'login/codeExpired' : undefined
    case captchaResults.NEW:
      return wasShown ? 'login/unknownCaptchaError' : undefined
    case captchaResults.NEED_CAPTCHA:
      return answer.showCaptcha ? 'login/unknownCaptchaError' : undefined
    default:
      return undefined
  }
}
