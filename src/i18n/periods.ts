import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { type Day, isDay, readDay, type ServerDate } from './dates/days'
import { date } from './dates/format'
import { ApiDMYFormat, DATE_FULL_FORMAT, DATE_ONLY_FORMAT } from './dates/patterns'
import { getDateValueFromApi, timeZone } from './dates/read'

/** The bank's settings for the history of operations. */
interface OperationsHistoryInfo {
  readonly showTimeInUserTimezone?: boolean
  /** "GMT+03:00" */
  readonly serverTimeZone?: string
  /** Shows a note that names the time zone. */
  readonly showServerTimezone?: boolean
  readonly unknownStatusName?: string
  /** The number of rows on a page. With 0 no lists are shown. */
  readonly recordsCount?: number
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly operationsHistoryInfo?: OperationsHistoryInfo
  }
}

const inWords = (unit: 'year' | 'month', count: number) =>
  count ? new Intl.NumberFormat('ru', { style: 'unit', unit, unitDisplay: 'long' }).format(count) : ''

/** "1 год 6 месяцев" for 18. Thirteen months are written as months. */
export function convertMonthsToText(months: number): string
export function convertMonthsToText(months: readonly number[]): readonly string[]
export function convertMonthsToText(months: number | readonly number[]): string | readonly string[] {
  if (typeof months !== 'number') return months.map(count => convertMonthsToText(count))
  const count = Math.abs(months)
  if (count === 13) return inWords('month', count)
  return [inWords('year', Math.floor(count / 12)), inWords('month', count % 12)].filter(Boolean).join(' ')
}

/** Splits a server's text with terms: a list "1;3;6" or a range "3-6". */
export function parsePeriodsString(text: unknown): readonly string[] {
  if (typeof text !== 'string' || !text) return []
  return text.split(text.includes(';') ? ';' : '-')
}

/** A server date in the time zone that the bank has set for the history of operations, else in the device's. */
export function formatTimezoneZonedDate(
  value: ServerDate | '' | null | undefined,
  pattern: string = DATE_ONLY_FORMAT,
): string {
  if (!value) return ''
  if (isDay(value)) return date(value, pattern === DATE_FULL_FORMAT ? DATE_ONLY_FORMAT : pattern)
  const { showTimeInUserTimezone, serverTimeZone } =
    selectData(dataIds.CONFIGS)(getState())?.operationsHistoryInfo ?? {}
  const zone = showTimeInUserTimezone === false ? timeZone(serverTimeZone) : undefined
  return zone ? getDateValueFromApi(value).utcOffset(zone).format(pattern) : date(value, pattern)
}

/** The day under which the history lists an operation. */
export const historyDay = (value: ServerDate | undefined): Day | undefined =>
  readDay(formatTimezoneZonedDate(value, ApiDMYFormat))
