/*
 * Works out which points are shown: it filters them by type, operation and schedule, then sorts
 * them by distance from the customer. The selector takes points, filter, config and position from
 * the state and runs both steps in that order, so distances are measured only for points that
 * passed. Text search is a separate step over a list given by the caller.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { filterRegExps } from '@/core/utils/search/search'
import type { BankPointsFilter } from '../pointsSlice'
import { loadedMaps } from '../service/loadMaps'
import { type BankPoint, type Coordinates, coordinatesOf, enabledOperations } from './bankPoints'
import { type MapConfig, selectMapConfig } from './mapConfig'
import { isOpenAt, isOpenOnWeekends } from './openingHours'

export const selectFilter = (state: RootState) => state.points.params.filter
const selectPosition = (state: RootState) => state.points.params.currentGeoLocation

/**
 * A point must pass all three lists, but within a list one match is enough.
 */
export function filterPoints(points: readonly BankPoint[], filter: BankPointsFilter, config: MapConfig, now: number) {
  const { pointTypes, operationTypes, workSchedule } = filter
  const isOfType = ({ type }: BankPoint) => pointTypes.length === 0 || pointTypes.some(id => id === type?.id)
  const doesIt = (point: BankPoint) =>
    operationTypes.length === 0 || enabledOperations(point).some(({ id }) => operationTypes.includes(id))
  // A point open round the clock passes any schedule option. 'allDays' has no test of its own, so
  // when chosen alone it keeps just those points.
  const isOpen = (point: BankPoint) =>
    workSchedule.length === 0 ||
    point.allDayAvailable ||
    (workSchedule.includes('openNow') && isOpenAt(point, config, now)) ||
    (workSchedule.includes('openOnWeekends') && isOpenOnWeekends(point))
  return points.filter(point => isOfType(point) && doesIt(point) && isOpen(point))
}

function nearestFirst(points: readonly BankPoint[], position: Coordinates | null): readonly BankPoint[] {
  const geo = loadedMaps()?.coordSystem.geo
  // Without a position or before the maps script has loaded, the order stays as it was and no
  // distance is added.
  if (!position || !geo) return points
  // Points without coordinates go last. Two of them differ by 0 and keep their order, whereas
  // Infinity less Infinity would be NaN.
  const farness = ({ distance }: BankPoint) => distance ?? Number.MAX_SAFE_INTEGER
  return points
    .map(point => {
      const coordinates = coordinatesOf(point)
      // Copies the point, so the record in the store stays unchanged; compare shown points by id,
      // not by identity.
      return { ...point, distance: coordinates && geo.getDistance(coordinates, position) }
    })
    .sort((one, other) => farness(one) - farness(other))
}

/** The points that the map, both lists and the search show. */
export const selectShownPoints = createSelector(
  [selectData(dataIds.POINTS), selectFilter, selectMapConfig, selectPosition],
  (points, filter, config, position) => nearestFirst(filterPoints(points, filter, config, Date.now()), position),
)

/** Finds points whose name and address contain every word, in any order. */
export function searchPoints(points: readonly BankPoint[], text: string): readonly BankPoint[] {
  const { search } = filterRegExps(text)
  // Text without a word to look for finds everything.
  if (!search) return points
  return points.filter(({ name, locality, place, region }) => search.test([name, locality, place, region].join(' ')))
}
