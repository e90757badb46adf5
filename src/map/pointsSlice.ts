import { combineSlices, unchanging } from '@/core/store/combineSlices'
import { createActionReducer } from '@/core/store/createReducer'

const params = {
  isShowBalloon: false,
  currentPoint: null,
  currentPointFromCluster: false,
  currentCluster: null,
  filter: { pointTypes: [], operationTypes: [], workSchedule: [] },
  mobileFilterPage: null,
  currentGeoLocation: null,
}

interface PointsSearch {
  readonly searchValue: string
  /** The found offices and cash machines show as a list, not on the map. */
  readonly isSearchList: boolean
  readonly filteredItems: readonly unknown[]
}

interface PointsState {
  readonly params: typeof params
  readonly searchBlock: PointsSearch
}

declare module '@/core/store/state' {
  interface RootState {
    readonly points: PointsState
  }
}

export const mapPointActionTypes = {
  SET_SEARCH_LIST_VISIBLE: 'MAP_POINT.SET_SEARCH_LIST_VISIBLE',
  SET_FILTERED_ITEMS: 'MAP_POINT.SET_FILTERED_ITEMS',
  SET_SEARCH_VALUE: 'MAP_POINT.SET_SEARCH_VALUE',
} as const
const types = mapPointActionTypes

const pointsSearchReducer = createActionReducer<PointsSearch>(
  { searchValue: '', isSearchList: false, filteredItems: [] },
  {
    [types.SET_SEARCH_LIST_VISIBLE]: (state, { value }: { readonly value: boolean }) => ({
      ...state,
      isSearchList: value,
    }),
    [types.SET_FILTERED_ITEMS]: (state, { filteredItems = [] }: Partial<Pick<PointsSearch, 'filteredItems'>>) => ({
      ...state,
      filteredItems,
    }),
    [types.SET_SEARCH_VALUE]: (state, { value }: { readonly value: string }) => ({ ...state, searchValue: value }),
  },
)

export const pointsReducer = combineSlices<PointsState>({ ...unchanging({ params }), searchBlock: pointsSearchReducer })
