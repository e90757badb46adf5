import { type OpenState, openSwitch } from './openSwitch'

declare module '@/core/store/state' {
  interface RootState {
    /** The menu of actions in a product's window. While it is open on a phone, the chosen page fills the window. */
    readonly modalMenu: OpenState
  }
}

const { open, close } = openSwitch('modalMenu', 'MODAL_MENU_')

export const modalMenuActions = { modalMenuOpen: open, modalMenuClose: close }
