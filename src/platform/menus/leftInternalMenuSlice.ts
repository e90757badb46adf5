import { type OpenState, openSwitch } from './openSwitch'

declare module '@/core/store/state' {
  interface RootState {
    /** The list of a section's pages, which covers the page on a phone. */
    readonly leftInternalMenu: OpenState
  }
}

export const leftInternalMenuActions = openSwitch('leftInternalMenu', 'LEFT_INTERNAL_MENU_')
