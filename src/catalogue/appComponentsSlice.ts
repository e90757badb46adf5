import { createReducer } from '@/core/store/createReducer'

/** Which entries of the component catalogue are unfolded. */
export type AppComponents = Readonly<Record<string, boolean>>

declare module '@/core/store/state' {
  interface RootState {
    readonly appComponents: AppComponents
  }
}

export const appComponentsActionTypes = {
  TOGGLE_HEADER: 'APP_COMPONENTS.TOGGLE_HEADER',
  OPEN_HEADER: 'APP_COMPONENTS.OPEN_HEADER',
} as const

const initial: AppComponents = {}

export const appComponentsReducer = createReducer(initial, appComponentsActionTypes, {
  TOGGLE_HEADER: (state, key: string) => ({ ...state, [key]: !state[key] }),
  OPEN_HEADER: (state, key: string) => ({ ...state, [key]: true }),
})
