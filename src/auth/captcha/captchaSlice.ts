import type { captchaPlacements } from '@/core/serverValues'
import { declareSlice } from '@/core/store/slice'
import type { StartText } from '@/i18n/startText'

/** The start names placements by these words, so that it doesn't load the whole table of the server's values. */
export type CaptchaPlacement = (typeof captchaPlacements)[keyof typeof captchaPlacements]

/** The server's latest answer about the picture code of one placement. */
export interface Captcha {
  readonly resultCode?: string
  readonly showCaptcha?: boolean
  readonly captchaId?: string
  /** The picture's address. */
  readonly data?: string
  readonly captchaWidth?: number
  readonly captchaHeight?: number
  /** What was wrong with the last code. The next answer removes it. */
  readonly refusal?: StartText | undefined
  /** The code was right, but the form behind it got no answer: it may be sent again with this login. */
  readonly passedFor?: string
}

interface CodeRefusal extends Pick<Captcha, 'refusal'> {
  readonly placement: CaptchaPlacement
}

interface PassedCode extends Required<Pick<Captcha, 'captchaId' | 'passedFor'>> {
  readonly placement: CaptchaPlacement
}

type CaptchaState = Readonly<Partial<Record<CaptchaPlacement, Captcha>>>

declare module '@/core/store/state' {
  interface RootState {
    readonly captcha: CaptchaState
  }
}

export const captchaSlice = declareSlice(
  'captcha',
  'CAPTCHA.',
  {
    requestCaptcha: {
      success: (state, captcha: Captcha, placement: CaptchaPlacement) => ({
        ...state,
        [placement]: { captchaId: state[placement]?.captchaId, ...captcha },
      }),
    },
    cleanCaptcha: (state, placement: CaptchaPlacement) => ({ ...state, [placement]: undefined }),
    keepPassedCode: (state, { placement, ...passed }: PassedCode) => ({ ...state, [placement]: passed }),
    refuseCode: (state, { placement, refusal }: CodeRefusal) => ({
      ...state,
      [placement]: { ...state[placement], refusal },
    }),
  },
  { requestCaptcha: ['CAPTCHA.REQUEST_CAPTCHA', 'CAPTCHA.REQUEST_CAPTCHA_SUCCESS', 'CAPTCHA.REQUEST_CAPTCHA_FAILURE'] },
)
