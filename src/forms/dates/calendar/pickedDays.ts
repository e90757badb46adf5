import type { Day } from '@/i18n/dates/days'

/** One day, any number of them, or the first and the last of a period. */
export type PickType = 'simple' | 'multi' | 'period'

function pickForPeriod(picked: readonly Day[], day: Day): readonly Day[] {
  const [start, end] = picked
  if (start === undefined) return [day]
  if (day < start) return [day, end ?? start]
  return [start, day]
}

/** The selected days after a tap on a day. A tap on a selected day removes it. */
export function pickDay(picked: readonly Day[], day: Day, type: PickType): readonly Day[] {
  // A period of one day contains it twice: the first tap removes its end.
  const place = picked.lastIndexOf(day)
  if (place >= 0) return picked.filter((_, index) => index !== place)
  if (type === 'period') return pickForPeriod(picked, day)
  return type === 'multi' ? [...picked, day] : [day]
}
