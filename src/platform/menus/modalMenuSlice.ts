import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** The menu of actions in a product's window. While it is open on a phone, the chosen page has the window to itself. */
export interface ModalMenuState {
  readonly isOpen: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly modalMenu: ModalMenuState
  }
}

const modalMenuActionTypes = {
  MODAL_MENU_TOGGLE: 'MODAL_MENU_TOGGLE',
  MODAL_MENU_OPEN: 'MODAL_MENU_OPEN',
  MODAL_MENU_CLOSE: 'MODAL_MENU_CLOSE',
} as const

const initial: ModalMenuState = { isOpen: false }

export const modalMenuReducer = createReducer(initial, modalMenuActionTypes, {
  MODAL_MENU_TOGGLE: ({ isOpen }) => ({ isOpen: !isOpen }),
  MODAL_MENU_OPEN: () => ({ isOpen: true }),
  MODAL_MENU_CLOSE: () => initial,
})

export const modalMenuActions = {
  modalMenuOpen: () => dispatch({ type: modalMenuActionTypes.MODAL_MENU_OPEN }),
  modalMenuClose: () => dispatch({ type: modalMenuActionTypes.MODAL_MENU_CLOSE }),
}
