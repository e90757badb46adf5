/*
 * Holds what the overlay shows and takes it through its steps: prepared but invisible, visible,
 * fading, and back to the starting state. The type is kept during the fade, so the look doesn't
 * change before the overlay is gone. Delays and the order of the steps are left to the caller.
 */
import { declareSlice } from '@/core/store/slice'
import { platformState } from '../startingState'

/** The overlay shows the open loader with the smallest number. */
export const loaderPriority = { MAIN: 1, WELCOME: 2, PAGE: 3, LOCAL: 4 } as const

export type LoaderType = keyof typeof loaderPriority

export interface AppLoaderState {
  readonly isReady: boolean
  readonly isVisible: boolean
  readonly type: LoaderType | null
  readonly isPageLoaded: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly appLoader: AppLoaderState
  }
}

export const appLoaderConstants = {
  LoaderTypes: { MAIN: 'MAIN', WELCOME: 'WELCOME', PAGE: 'PAGE', LOCAL: 'LOCAL' },
} as const

export const appLoaderActions = declareSlice('appLoader', 'APPLOADER.', {
  prepareToShowLoader: (state, type: LoaderType) => ({ ...state, isVisible: false, isReady: true, type }),
  // Returns the same object when nothing changes, so a repeated call creates no new state.
  showLoader: state => (state.isVisible ? state : { ...state, isVisible: true }),
  prepareToHideLoader: state => (state.isVisible ? { ...state, isVisible: false } : state),
  // The page counts as loaded once the overlay is gone, whatever the starting state says.
  hideLoader: () => ({ ...platformState.appLoader, isPageLoaded: true }),
  startPageLoading: state => (state.isPageLoaded ? { ...state, isPageLoaded: false } : state),
  finishPageLoading: state => (state.isPageLoaded ? state : { ...state, isPageLoaded: true }),
})
