import { declareSlice } from '@/core/store/slice'

/** The phone's main menu, which slides in from the side. */
export interface MobileMenuState {
  /** The menu is on the page, though out of sight: set before it slides in and until it has slid out. */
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

const { setBeforeOpen, setWillOpen, setOpen, setDraggable, ...dragging } = declareSlice('mobileMenu', 'MOBILE_MENU.', {
  setBeforeOpen: (state, isBeforeOpen: boolean) => ({ ...state, isBeforeOpen }),
  setWillOpen: (state, isWillOpen: boolean) => ({ ...state, isWillOpen }),
  setOpen: (state, isOpen: boolean) => ({ ...state, isOpen }),
  setDrag: (state, isDrag: boolean) => ({ ...state, isDrag }),
  setDraggable: (state, isDraggable: boolean) => ({ ...state, isDraggable }),
  setSizes: (state, sizes: Pick<MobileMenuState, 'pWidth' | 'wWidth'>) => ({ ...state, ...sizes }),
})

export const sideMenuActions = {
  ...dragging,

  openMenu() {
    for (const set of [setBeforeOpen, setWillOpen, setOpen, setDraggable]) set(true)
  },

  /** `callback` runs once the menu is out of sight. */
  closeMenu(callback?: () => void) {
    setOpen(false)
    setTimeout(() => {
      for (const set of [setWillOpen, setBeforeOpen, setDraggable]) set(false)
      callback?.()
    }, slideTime)
  },
}
