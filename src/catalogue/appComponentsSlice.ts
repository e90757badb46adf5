/*
 * Keeps the unfolded state of catalogue entries in the store, by entry id.
 */
import { declareSlice } from '@/core/store/slice'

/** Which entries of the component catalogue are unfolded. */
export type AppComponents = Readonly<Record<string, boolean>>

declare module '@/core/store/state' {
  interface RootState {
    readonly appComponents: AppComponents
  }
}

export const appComponentsActions = declareSlice('appComponents', 'APP_COMPONENTS.', {
  // An id not stored yet is undefined, so its first toggle gives true.
  toggleHeader: (state, key: string) => ({ ...state, [key]: !state[key] }),
  openHeader: (state, key: string) => ({ ...state, [key]: true }),
})
