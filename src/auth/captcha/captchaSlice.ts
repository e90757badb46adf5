import type { captchaPlacements } from '@/core/serverValues'
import { createReducer } from '@/core/store/createReducer'

export type CaptchaPlacement = keyof typeof captchaPlacements

/** The server's last word on the picture code of one placement. */
export interface Captcha {
  readonly resultCode?: string
  readonly showCaptcha?: boolean
  readonly captchaId?: string
  /** The picture's address. */
  readonly data?: string
  readonly captchaWidth?: number
  readonly captchaHeight?: number
}

type CaptchaState = Readonly<Partial<Record<CaptchaPlacement, Captcha>>>

declare module '@/core/store/state' {
  interface RootState {
    readonly captcha: CaptchaState
  }
}

export const captchaActionTypes = {
  REQUEST_CAPTCHA: 'CAPTCHA.REQUEST_CAPTCHA',
  REQUEST_CAPTCHA_SUCCESS: 'CAPTCHA.REQUEST_CAPTCHA_SUCCESS',
  REQUEST_CAPTCHA_FAILURE: 'CAPTCHA.REQUEST_CAPTCHA_FAILURE',
  CLEAN_CAPTCHA: 'CAPTCHA.CLEAN_CAPTCHA',
} as const

interface Answer {
  readonly placement: CaptchaPlacement
  readonly captcha: Captcha
}

const initial: CaptchaState = {}

export const captchaReducer = createReducer(initial, captchaActionTypes, {
  REQUEST_CAPTCHA_SUCCESS: (state, { placement, captcha }: Answer) => ({
    ...state,
    [placement]: { captchaId: state[placement]?.captchaId, ...captcha },
  }),
  CLEAN_CAPTCHA: (state, placement: CaptchaPlacement) => ({ ...state, [placement]: undefined }),
})
