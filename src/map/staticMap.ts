/*
 * Holds one untyped value in the `map` branch, which `initStaticMap` takes from its payload
 * without reading the former state.
 */
import { declareSlice } from '@/core/store/slice'

export interface StaticMap {
  readonly staticMap: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly map: StaticMap
  }
}

export const { initStaticMap } = declareSlice('map', 'MAP.', {
  initStaticMap: (_, staticMap: unknown) => ({ staticMap }),
})
