import { dayjs } from '@/i18n/dates/dayjs'
import { addDays, type Day, isDay, type Moment } from '@/i18n/dates/days'
import { ApiDMYFormat, ApiTFormat, DATE_FORMAT } from '@/i18n/dates/patterns'

// The bank's days are Moscow's, whatever the clock of its machine says. Nothing else in the sandbox counts days.

export const bankZone = 'GMT+03:00'
const aheadOfUtc = 3 * 3_600_000

/** Moscow's date and time at a moment. The sandbox writes moments in UTC, without a zone. */
function clockAt(moment: Date | string) {
  const time = typeof moment === 'string' ? Date.parse(`${moment.slice(0, 19)}Z`) : moment.getTime()
  return dayjs.utc(time + aheadOfUtc)
}

/** A moment as the server writes it. */
export const written = (moment: Date | number = new Date()): Moment =>
  new Date(moment).toISOString().slice(0, 19) as Moment

/** The bank's day at a moment; a day stays itself. */
export function bankDayOf(moment: Date | string): Day {
  if (typeof moment === 'string' && isDay(moment)) return moment
  return clockAt(moment).format(ApiDMYFormat) as Day
}

export const bankToday = (): Day => bankDayOf(new Date())

/** The bank's day this many days after a moment. A negative number gives an earlier day. */
export const dayFrom = (moment: Date, days: number): Day => addDays(bankDayOf(moment), days)

/** The bank's time of day at a moment, "12:00:00". */
export const timeOf = (moment: string): string => clockAt(moment).format(ApiTFormat).slice(11)

/** The moment at which the bank's clock shows this time of a day. */
export const momentOn = (day: Day, time = '00:00:00'): Date => new Date(Date.parse(`${day}T${time}Z`) - aheadOfUtc)

/** A moment by the bank's clock, for people to read. */
export const shownTime = (moment: string, pattern = DATE_FORMAT): string => clockAt(moment).format(pattern)
