import type { Action } from '@/core/store/action'

/** The smaller the number, the more important the kind: it decides what the overlay shows. */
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
  ActionTypes: {
    PREPARE_TO_SHOW_LOADER: 'APPLOADER.PREPARE_TO_SHOW_LOADER',
    SHOW_LOADER: 'APPLOADER.SHOW_LOADER',
    PREPARE_TO_HIDE_LOADER: 'APPLOADER.PREPARE_TO_HIDE_LOADER',
    HIDE_LOADER: 'APPLOADER.HIDE_LOADER',
    START_PAGE_LOADING: 'APPLOADER.START_PAGE_LOADING',
    FINISH_PAGE_LOADING: 'APPLOADER.FINISH_PAGE_LOADING',
  },
} as const

const { ActionTypes } = appLoaderConstants

export const appLoaderActions = {
  prepareToShow: (loaderType: LoaderType) => ({ type: ActionTypes.PREPARE_TO_SHOW_LOADER, loaderType }),
  show: () => ({ type: ActionTypes.SHOW_LOADER }),
  prepareToHide: () => ({ type: ActionTypes.PREPARE_TO_HIDE_LOADER }),
  hide: () => ({ type: ActionTypes.HIDE_LOADER }),
  startPageLoading: () => ({ type: ActionTypes.START_PAGE_LOADING }),
  finishPageLoading: () => ({ type: ActionTypes.FINISH_PAGE_LOADING }),
} as const

const initial: AppLoaderState = { isReady: false, isVisible: false, type: null, isPageLoaded: false }

const isLoaderType = (value: unknown): value is LoaderType => typeof value === 'string' && value in loaderPriority

export function appLoaderReducer(state: AppLoaderState = initial, action: Action): AppLoaderState {
  switch (action.type) {
    case ActionTypes.PREPARE_TO_SHOW_LOADER:
      return isLoaderType(action.loaderType)
        ? { ...state, isVisible: false, isReady: true, type: action.loaderType }
        : state
    case ActionTypes.SHOW_LOADER:
      return state.isVisible ? state : { ...state, isVisible: true }
    case ActionTypes.PREPARE_TO_HIDE_LOADER:
      return state.isVisible ? { ...state, isVisible: false } : state
    case ActionTypes.HIDE_LOADER:
      return { ...initial, isPageLoaded: true }
    case ActionTypes.START_PAGE_LOADING:
      return state.isPageLoaded ? { ...state, isPageLoaded: false } : state
    case ActionTypes.FINISH_PAGE_LOADING:
      return state.isPageLoaded ? state : { ...state, isPageLoaded: true }
    default:
      return state
  }
}
