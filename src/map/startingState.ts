/*
 * Gives the store's `points` and `map` branches their first values: no point chosen, an empty
 * filter, an empty search and no static map.
 */
import type { StartingState } from '@/core/store/state'

const noPointParams = {
  isShowBalloon: false,
  currentPoint: null,
  currentPointFromCluster: false,
  currentCluster: null,
  filter: { pointTypes: [], operationTypes: [], workSchedule: [] },
  mobileFilterPage: null,
  currentGeoLocation: null,
}

export const mapState: StartingState<'points' | 'map'> = {
  points: { params: noPointParams, searchBlock: { searchValue: '', isSearchList: false, filteredItems: [] } },
  map: { staticMap: null },
}
