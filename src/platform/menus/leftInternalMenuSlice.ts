import { createReducer } from '@/core/store/createReducer'
import { dispatch } from '@/core/store/store'

/** The list of a section's pages, which covers the page on a phone. */
export interface LeftInternalMenuState {
  readonly isOpen: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly leftInternalMenu: LeftInternalMenuState
  }
}

const leftInternalMenuActionTypes = {
  LEFT_INTERNAL_MENU_TOGGLE: 'LEFT_INTERNAL_MENU_TOGGLE',
  LEFT_INTERNAL_MENU_OPEN: 'LEFT_INTERNAL_MENU_OPEN',
  LEFT_INTERNAL_MENU_CLOSE: 'LEFT_INTERNAL_MENU_CLOSE',
} as const

const initial: LeftInternalMenuState = { isOpen: false }

export const leftInternalMenuReducer = createReducer(initial, leftInternalMenuActionTypes, {
  LEFT_INTERNAL_MENU_TOGGLE: ({ isOpen }) => ({ isOpen: !isOpen }),
  LEFT_INTERNAL_MENU_OPEN: () => ({ isOpen: true }),
  LEFT_INTERNAL_MENU_CLOSE: () => initial,
})

export const leftInternalMenuActions = {
  close: () => dispatch({ type: leftInternalMenuActionTypes.LEFT_INTERNAL_MENU_CLOSE }),
  toggle: () => dispatch({ type: leftInternalMenuActionTypes.LEFT_INTERNAL_MENU_TOGGLE }),
}
