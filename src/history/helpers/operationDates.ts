import type { DataSlot } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { firstCharToUpperCase } from '@/core/utils/texts'
import { dayjs } from '@/i18n/dates/dayjs'
import { addDays, type Day, partsOf, type ServerDate, todayDay } from '@/i18n/dates/days'
import { date } from '@/i18n/dates/format'
import { historyDay } from '@/i18n/periods'
import { localizeText } from '@/i18n/translate'

interface Dated {
  readonly date?: ServerDate
}

/** The operations that pass the filter. `dateView` is 1 for the first one of each day, above which lists show the date. */
export function combineOperations<Operation extends Dated>(
  slot: DataSlot<readonly Operation[]>,
  filter: (operation: Operation) => boolean = () => true,
): DataSlot<readonly (Operation & { readonly dateView?: 0 | 1 })[]> {
  if (slot.status !== fetchStatuses.FETCHED) return slot
  let previousDay: Day | undefined
  const data = slot.data.filter(filter).map(operation => {
    const day = historyDay(operation.date)
    const dateView: 0 | 1 = day === previousDay ? 0 : 1
    previousDay = day
    return { ...operation, dateView }
  })
  return { ...slot, data }
}

/** "Сегодня", "Вчера", "5 марта", or "5 марта 2023" in another year. */
export function getBeautyDate(day: Day): string {
  const today = todayDay()
  if (day === today) return localizeText('common/today')
  if (day === addDays(today, -1)) return localizeText('common/yesterday')
  return dayjs(day).format(partsOf(day).year === partsOf(today).year ? 'D MMMM' : 'D MMMM YYYY')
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

/** @public */
export const getMonthByDate = (value: ServerDate, short = false): string => monthName(date(value, 'M'), short)

interface Period {
  readonly startPeriod: Day | null
  readonly endPeriod: Day | null
  readonly empty?: boolean
}

/** The two ends of a period, "05 мар" and "20 дек 2023", or the name of a month, "Март 2024". */
export function getBeautyPeriod(year?: number, month: number | string = '', period?: Period) {
  if (period && !period.empty) {
    return { startPeriod: shortDay(period.startPeriod), endPeriod: shortDay(period.endPeriod), name: '' }
  }
  return { startPeriod: '', endPeriod: '', name: year === undefined ? '' : `${monthName(month)} ${year}` }
}

function shortDay(value: Day | null): string {
  const day = dayjs(value)
  const year = day.isSame(dayjs(), 'year') ? '' : ` ${day.year()}`
  return `${day.format('DD')} ${monthName(day.month() + 1, true)}${year}`
}
