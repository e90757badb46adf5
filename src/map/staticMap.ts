import { createReducer } from '@/core/store/createReducer'

export interface StaticMap {
  readonly staticMap: unknown
}

declare module '@/core/store/state' {
  interface RootState {
    readonly map: StaticMap
  }
}

const staticMapActionTypes = { INIT_STATIC_MAP: 'MAP.INIT_STATIC_MAP' } as const

export const initStaticMap = (staticMap: unknown) => ({ type: staticMapActionTypes.INIT_STATIC_MAP, data: staticMap })

const initial: StaticMap = { staticMap: null }

export const staticMapReducer = createReducer(initial, staticMapActionTypes, {
  INIT_STATIC_MAP: (_, staticMap: unknown) => ({ staticMap }),
})
