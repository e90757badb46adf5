/*
 * Counts points by the exact name of their type and words the two totals for display. The
 * selector's result goes straight into `pointCountTexts`, which turns unknown counts into an
 * object without texts, so callers can read its fields either way.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { globals } from '@/core/globals'
import { createSelector } from '@/core/store/createSelector'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import { pointTypeNames } from './bankPoints'

/** The number of the bank's own offices and cash machines. Undefined while no point is known. */
export const selectPointCounts = createSelector([selectData(dataIds.POINTS_QUANTITY)], points => {
  const countOf = (name: string) => points.filter(({ type }) => type?.typeName === name).length
  // Once some point is known, a kind that has none counts as 0, not as undefined.
  return points.length > 0 ? { office: countOf(pointTypeNames.OFFICE), atm: countOf(pointTypeNames.ATM) } : undefined
})

const offices = ['map/officeCount/1', 'map/officeCount/2', 'map/officeCount/5'] as const

export function pointCountTexts(counts: ReturnType<typeof selectPointCounts>): { office?: string; atm?: string } {
  if (!counts) return {}
  const { office, atm } = counts
  return {
    office: localizeText(strEnd(office, offices), office),
    atm: globals.homeCity ? `${globals.homeCity}: ${atm}` : String(atm),
  }
}
