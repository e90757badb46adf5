import { createSlice } from '@/core/store/slice'
import type { noPointParams } from './startingState'

interface PointsSearch {
  readonly searchValue: string
  /** The found offices and cash machines show as a list, not on the map. */
  readonly isSearchList: boolean
  readonly filteredItems: readonly unknown[]
}

interface PointsState {
  readonly params: typeof noPointParams
  readonly searchBlock: PointsSearch
}

declare module '@/core/store/state' {
  interface RootState {
    readonly points: PointsState
  }
}

export const mapPointActions = createSlice('points.searchBlock', 'MAP_POINT.', {
  setSearchListVisible: (state, isSearchList: boolean) => ({ ...state, isSearchList }),
  setFilteredItems: (state, filteredItems: readonly unknown[] = []) => ({ ...state, filteredItems }),
  setSearchValue: (state, searchValue: string) => ({ ...state, searchValue }),
})
