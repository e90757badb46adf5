import { createSlice } from '@/core/store/slice'

export interface StaticMap {
  readonly staticMap: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly map: StaticMap
  }
}

export const { initStaticMap } = createSlice('map', 'MAP.', {
  initStaticMap: (_, staticMap: unknown) => ({ staticMap }),
})
