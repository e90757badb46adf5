/*
 * Holds the state of the map screen in two slices, one for the chosen point and filter, one for
 * the search, and offers their actions as a single object. A choice can be a point or a whole
 * cluster, and the slice remembers the cluster while one of its points is looked at. A new filter
 * goes through a combined action that touches both slices.
 */
import { declareSlice } from '@/core/store/slice'
import type { BankPoint, Coordinates, PointId } from './points/bankPoints'

export type ScheduleOption = 'openNow' | 'openOnWeekends' | 'allDays'

/** An empty list does not filter. */
export interface BankPointsFilter {
  readonly pointTypes: readonly PointId[]
  readonly operationTypes: readonly PointId[]
  readonly workSchedule: readonly ScheduleOption[]
}

type Cluster = readonly BankPoint[]

interface PointParams {
  readonly isShowBalloon: boolean
  /**
   * An array here means that a whole cluster is chosen.
   */
  readonly currentPoint: BankPoint | Cluster | null
  /** The current point was chosen in the list of a cluster. */
  readonly currentPointFromCluster: boolean
  readonly currentCluster: Cluster | null
  readonly filter: BankPointsFilter
  readonly mobileFilterPage: string | null
  /** The customer's last known position. */
  readonly currentGeoLocation: Coordinates | null
}

interface PointsSearch {
  readonly searchValue: string
  /** The list of search results is open. */
  readonly isSearchList: boolean
  readonly filteredItems: readonly BankPoint[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly points: { readonly params: PointParams; readonly searchBlock: PointsSearch }
  }
}

/**
 * A guard of its own, because Array.isArray alone doesn't narrow a readonly array properly.
 */
const isCluster = (chosen: PointParams['currentPoint']): chosen is Cluster => Array.isArray(chosen)

const params = declareSlice('points.params', 'MAP_POINT.', {
  // The result depends on the previous choice. Choosing cluster C stores it with the flag false;
  // choosing a point next sets the flag and keeps C. A further call clears the flag: given C it
  // returns to the cluster's list, given a point it drops C.
  setCurrentPoint(state, currentPoint: PointParams['currentPoint']) {
    const currentPointFromCluster = state.currentCluster !== null && !state.currentPointFromCluster
    const chosenCluster = isCluster(currentPoint) ? currentPoint : null
    const currentCluster = currentPointFromCluster ? state.currentCluster : chosenCluster
    return { ...state, isShowBalloon: true, currentPoint, currentPointFromCluster, currentCluster }
  },
  // The cluster has to go too, or the next choice would count as made from it.
  hideBalloon: state => ({
    ...state,
    isShowBalloon: false,
    currentPoint: null,
    currentPointFromCluster: false,
    currentCluster: null,
  }),
  // Merges, so lists that are not passed keep their values.
  setFilter: (state, filter: Partial<BankPointsFilter>) => ({ ...state, filter: { ...state.filter, ...filter } }),
  setMobileFilterPage: (state, mobileFilterPage: string | null) => ({ ...state, mobileFilterPage }),
  updateGeoLocation: (state, currentGeoLocation: Coordinates) => ({ ...state, currentGeoLocation }),
})

const search = declareSlice('points.searchBlock', 'MAP_POINT.', {
  setSearchListVisible: (state, isSearchList: boolean) => ({ ...state, isSearchList }),
  setFilteredItems: (state, filteredItems: readonly BankPoint[] = []) => ({ ...state, filteredItems }),
  setSearchValue: (state, searchValue: string) => ({ ...state, searchValue }),
})

/**
 * The combined `setFilter` must follow the spreads, since it replaces the plain one from `params`.
 */
export const mapActions = {
  ...params,
  ...search,

  /** Also clears what was typed or chosen under the old filter. */
  setFilter(filter: Partial<BankPointsFilter>) {
    params.setFilter(filter)
    params.hideBalloon()
    search.setSearchValue('')
  },
}
