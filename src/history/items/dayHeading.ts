/*
 * Builds the heading above a day's rows: a missing day gives an empty string, and a name equal to
 * the translated yesterday gets its date added.
 */
import { dayjs } from '@/i18n/dates/dayjs'
import type { ServerDate } from '@/i18n/dates/days'
import { historyDay } from '@/i18n/periods'
import { localizeText } from '@/i18n/translate'
import { getBeautyDate } from '../helpers/operationDates'

/** "Сегодня", "Вчера, 25 декабря", "24 декабря", by the days of the history. */
export function dayHeading(date: ServerDate | undefined): string {
  const day = historyDay(date)
  if (!day) return ''
  const name = getBeautyDate(day)
  return name === localizeText('common/yesterday') ? `${name}, ${dayjs(day).format('D MMMM')}` : name
}
