import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { captchaResults } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import type { StartText } from '@/i18n/startText'
import { device } from '@/platform/device/device'
import { type Captcha, type CaptchaPlacement, captchaSlice } from './captchaSlice'

type CaptchaSwitch = 'captchaEnable' | 'captchaPassRecEnable' | 'captchaRegEnable'

/** The names of the switches for phones end in "Mobile". */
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
  /** The picture's id, and the code that the customer read from it, hashed with the id. */
  readonly captchaId?: string | undefined
  readonly captchaCode?: string | undefined
}

/** Asks whether a picture code is needed, or checks a typed one. Gives nothing when the server doesn't answer. */
export const requestCaptcha = ({ placement, login = '', captchaId = '', captchaCode = '' }: CaptchaRequest) =>
  captchaSlice.requestCaptcha(
    { url: 'v1/auth/captcha', method: 'POST', data: { captchaId, captchaCode, placement, login }, record: placement },
    placement,
  )

/** Asks for a new picture if the placement uses picture codes. */
export async function refreshCaptcha(placement: CaptchaPlacement, login?: string): Promise<void> {
  if (isCaptchaEnabled(placement)(getState())) await requestCaptcha({ placement, login })
}

export const { cleanCaptcha, keepPassedCode, refuseCode } = captchaSlice

/** What to tell the customer about an answer. Nothing if they may go on or have not seen a picture yet. */
export function refusalOf(answer: Captcha, wasShown: boolean): StartText | undefined {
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
