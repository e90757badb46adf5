import type { DataSlot } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { firstCharToUpperCase } from '@/core/utils/texts'
import { dayjs } from '@/i18n/dates/dayjs'
import { date } from '@/i18n/dates/format'
import { ApiTFormat } from '@/i18n/dates/patterns'
import { getDateValueFromApi } from '@/i18n/dates/read'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import { localizeText } from '@/i18n/translate'

interface Dated {
  readonly date?: string
  readonly operDate?: string
}

const dayOf = (text: string) => text.slice(0, 10)

/**
 * The operations that pass the filter, with their dates in the time zone of the history. `dateView` is 1 for the first
 * one of each day, above which lists show the date.
 */
export function combineOperations<Operation extends Dated>(
  slot: DataSlot<readonly Operation[]>,
  filter: (operation: Operation) => boolean = () => true,
): DataSlot<readonly (Operation & { readonly dateView?: 0 | 1 })[]> {
  if (slot.status !== fetchStatuses.FETCHED) return slot
  let previousDay: string | undefined
  const data = slot.data.filter(filter).map(operation => {
    const shown = formatTimezoneZonedDate(operation.date, ApiTFormat)
    const isFirst = dayOf(shown) !== previousDay
    previousDay = dayOf(shown)
    const dateView: 0 | 1 = isFirst ? 1 : 0
    return { ...operation, date: shown, operDate: formatTimezoneZonedDate(operation.operDate, ApiTFormat), dateView }
  })
  return { ...slot, data }
}

/** "Сегодня", "Вчера", "5 марта", or "5 марта 2023" in another year. */
export function getBeautyDate(text: string): string {
  const day = dayjs(dayOf(text))
  const today = dayjs()
  if (!day.isSame(today, 'year')) return day.format('D MMMM YYYY')
  if (day.isSame(today, 'day')) return localizeText('common/today')
  return day.isSame(today.subtract(1, 'day'), 'day') ? localizeText('common/yesterday') : day.format('D MMMM')
}

/** "Март" for 3 or "03"; with `short` "мар". */
export function monthName(month: number | string, short = false): string {
  const number = Number.parseInt(String(month), 10)
  if (!(number >= 1 && number <= 12)) return 'Unknown'
  const first = dayjs(new Date(2000, number - 1, 1))
  // After a day the name of the month is in the genitive: "5 мая".
  if (short) return first.format('D MMMM').slice(2, 5)
  return firstCharToUpperCase(first.format('MMMM'))
}

export const getMonthByDate = (value: string, short = false): string => monthName(date(value, 'M'), short)

interface Period {
  readonly startPeriod: string
  readonly endPeriod: string
  readonly empty?: boolean
}

/** The two ends of a period, "05 мар" and "20 дек 2023", or the name of a month, "Март 2024". */
export function getBeautyPeriod(year?: number, month: number | string = '', period?: Period) {
  if (period && !period.empty) {
    return { startPeriod: shortDay(period.startPeriod), endPeriod: shortDay(period.endPeriod), name: '' }
  }
  return { startPeriod: '', endPeriod: '', name: year === undefined ? '' : `${monthName(month)} ${year}` }
}

function shortDay(text: string): string {
  const day = getDateValueFromApi(text)
  const year = day.isSame(dayjs(), 'year') ? '' : ` ${day.year()}`
  return `${day.format('DD')} ${monthName(day.month() + 1, true)}${year}`
}
