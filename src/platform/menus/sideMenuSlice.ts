import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** The phone's main menu, which slides in from the side. */
export interface MobileMenuState {
  /** It takes its place before it moves, and keeps it until it has gone. */
  readonly isBeforeOpen: boolean
  readonly isWillOpen: boolean
  readonly isOpen: boolean
  readonly isDrag: boolean
  readonly isDraggable: boolean
  readonly wWidth: number | null
  readonly pWidth: number | null
}

declare module '@/core/store/state' {
  interface RootState {
    readonly mobileMenu: MobileMenuState
  }
}

const slideTime = 300

const sideMenuActionTypes = {
  MENU_SET_BEFORE_OPEN: 'MOBILE_MENU.SET_BEFORE_OPEN',
  MENU_SET_WILL_OPEN: 'MOBILE_MENU.SET_WILL_OPEN',
  MENU_SET_OPEN: 'MOBILE_MENU.SET_OPEN',
  PAGE_SET_DRAG: 'MOBILE_MENU.SET_DRAG',
  PAGE_SET_DRAGGABLE: 'MOBILE_MENU.SET_DRAGGABLE',
  MENU_SET_SIZES: 'MOBILE_MENU.SET_SIZES',
} as const

const initial: MobileMenuState = {
  isBeforeOpen: false,
  isWillOpen: false,
  isOpen: false,
  isDrag: false,
  isDraggable: false,
  wWidth: null,
  pWidth: null,
}

export const mobileMenuReducer = createReducer(initial, sideMenuActionTypes, {
  MENU_SET_BEFORE_OPEN: (state, isBeforeOpen: boolean) => ({ ...state, isBeforeOpen }),
  MENU_SET_WILL_OPEN: (state, isWillOpen: boolean) => ({ ...state, isWillOpen }),
  MENU_SET_OPEN: (state, isOpen: boolean) => ({ ...state, isOpen }),
  PAGE_SET_DRAG: (state, isDrag: boolean) => ({ ...state, isDrag }),
  PAGE_SET_DRAGGABLE: (state, isDraggable: boolean) => ({ ...state, isDraggable }),
  MENU_SET_SIZES: (state, { pWidth, wWidth }: Pick<MobileMenuState, 'pWidth' | 'wWidth'>) => ({
    ...state,
    pWidth,
    wWidth,
  }),
})

const { MENU_SET_BEFORE_OPEN, MENU_SET_WILL_OPEN, MENU_SET_OPEN, PAGE_SET_DRAGGABLE } = sideMenuActionTypes

const setAll = (types: readonly string[], data: boolean) => {
  for (const type of types) dispatch({ type, data })
}

export const sideMenuActions = {
  openMenu: () => setAll([MENU_SET_BEFORE_OPEN, MENU_SET_WILL_OPEN, MENU_SET_OPEN, PAGE_SET_DRAGGABLE], true),

  /** `callback` runs once the menu is out of sight. */
  closeMenu(callback?: () => void) {
    setAll([MENU_SET_OPEN], false)
    setTimeout(() => {
      setAll([MENU_SET_WILL_OPEN, MENU_SET_BEFORE_OPEN, PAGE_SET_DRAGGABLE], false)
      callback?.()
    }, slideTime)
  },
}
