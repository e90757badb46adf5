import { declareSlice } from '@/core/store/slice'

export interface VirtualKeyboardState {
  readonly isActive: boolean
  /** Shows digits only. */
  readonly isNumber: boolean
  readonly lang: 'english' | 'russian'
  /** Lasts for one character. */
  readonly isShift: boolean
  readonly isCaps: boolean
  /** True for a moment after Enter, except in a text area: forms submit themselves then. */
  readonly isEnter: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly virtualKeyboard: VirtualKeyboardState
  }
}

const { setIsEnter, ...keyboard } = declareSlice('virtualKeyboard', 'VIRTUAL_KEYBOARD.', {
  setActive: (state, isActive: boolean) => ({ ...state, isActive }),
  setIsNumber: (state, isNumber: boolean) => ({ ...state, isNumber }),
  setLang: (state, lang: VirtualKeyboardState['lang']) => ({ ...state, lang }),
  setShift: (state, isShift: boolean) => ({ ...state, isShift }),
  setCaps: (state, isCaps: boolean) => ({ ...state, isCaps }),
  setIsEnter: (state, isEnter: boolean) => ({ ...state, isEnter }),
})

export const virtualKeyboardActions = {
  ...keyboard,
  enterPush() {
    setIsEnter(true)
    setTimeout(() => setIsEnter(false), 2)
  },
}
