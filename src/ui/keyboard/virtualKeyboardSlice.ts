import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

export interface VirtualKeyboardState {
  readonly isActive: boolean
  /** Shows digits only. */
  readonly isNumber: boolean
  readonly lang: 'english' | 'russian'
  /** Lasts for one character. */
  readonly isShift: boolean
  readonly isCaps: boolean
  /** True for a moment when Enter was pressed anywhere but in a text area: forms send themselves on it. */
  readonly isEnter: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly virtualKeyboard: VirtualKeyboardState
  }
}

export const virtualKeyboardActionTypes = {
  SET_ACTIVE: 'VIRTUAL_KEYBOARD.SET_ACTIVE',
  SET_IS_NUMBER: 'VIRTUAL_KEYBOARD.SET_IS_NUMBER',
  SET_LANG: 'VIRTUAL_KEYBOARD.SET_LANG',
  SET_SHIFT: 'VIRTUAL_KEYBOARD.SET_SHIFT',
  SET_CAPS: 'VIRTUAL_KEYBOARD.SET_CAPS',
  SET_IS_ENTER: 'VIRTUAL_KEYBOARD.SET_IS_ENTER',
} as const

const initial: VirtualKeyboardState = {
  isActive: false,
  isNumber: false,
  lang: 'english',
  isShift: false,
  isCaps: false,
  isEnter: false,
}

export const virtualKeyboardReducer = createReducer(initial, virtualKeyboardActionTypes, {
  SET_ACTIVE: (state, isActive: boolean) => ({ ...state, isActive }),
  SET_IS_NUMBER: (state, isNumber: boolean) => ({ ...state, isNumber }),
  SET_LANG: (state, lang: VirtualKeyboardState['lang']) => ({ ...state, lang }),
  SET_SHIFT: (state, isShift: boolean) => ({ ...state, isShift }),
  SET_CAPS: (state, isCaps: boolean) => ({ ...state, isCaps }),
  SET_IS_ENTER: (state, isEnter: boolean) => ({ ...state, isEnter }),
})

const set =
  <Value>(type: string) =>
  (data: Value) =>
    void dispatch({ type, data })

const setIsEnter = set<boolean>(virtualKeyboardActionTypes.SET_IS_ENTER)

export const virtualKeyboardActions = {
  setActive: set<boolean>(virtualKeyboardActionTypes.SET_ACTIVE),
  setIsNumber: set<boolean>(virtualKeyboardActionTypes.SET_IS_NUMBER),
  setLang: set<VirtualKeyboardState['lang']>(virtualKeyboardActionTypes.SET_LANG),
  setShift: set<boolean>(virtualKeyboardActionTypes.SET_SHIFT),
  setCaps: set<boolean>(virtualKeyboardActionTypes.SET_CAPS),
  enterPush() {
    setIsEnter(true)
    setTimeout(() => setIsEnter(false), 2)
  },
}
