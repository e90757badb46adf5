import { type OpenState, openSwitch } from './openSwitch'

declare module '@/core/store/state' {
  interface RootState {
    /** The list of a section's pages, which covers the page on a phone. */
    readonly leftInternalMenu: OpenState
  }
}

const { reducer, close, toggle } = openSwitch('LEFT_INTERNAL_MENU')

export const leftInternalMenuReducer = reducer
export const leftInternalMenuActions = { close, toggle }
