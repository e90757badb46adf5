import { dayjs } from '@/i18n/dates/dayjs'
import { localizeText } from '@/i18n/translate'
import { getBeautyDate } from '../helpers/operationDates'

/** "Сегодня", "Вчера, 25 декабря", "24 декабря". The date has to be in the time zone of the history. */
export function dayHeading(date = ''): string {
  const name = getBeautyDate(date)
  return name === localizeText('common/yesterday') ? `${name}, ${dayjs(date).format('D MMMM')}` : name
}
