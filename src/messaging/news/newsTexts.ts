import { filterRegExps } from '@/core/utils/search/search'
import { calendarDate, date, serverDate } from '@/i18n/dates/format'
import { DATE_FORMAT } from '@/i18n/dates/patterns'
import { getDateValueFromApi } from '@/i18n/dates/read'
import type { NewsItem } from './newsItems'

export const dateOfNews = ({ dateTime, docDate }: NewsItem): string =>
  calendarDate(dateTime, DATE_FORMAT, true) ||
  (docDate ? getDateValueFromApi(docDate, false).format('D MMMM YYYY') : '')

export const shortDateOfNews = ({ dateTime, docDate }: NewsItem): string =>
  date(dateTime, 'DD.MM.YYYY, HH:mm') || serverDate(docDate)

/** By both of its dates an item can be found: "сегодня", and "27 декабря". */
const datesOf = (item: NewsItem) => [dateOfNews(item), date(item.dateTime, 'D MMMM YYYY, HH:mm')]

/** The items that have all the words in one line. */
export function findNews(items: readonly NewsItem[], words: string): readonly NewsItem[] {
  const { search } = filterRegExps(words)
  if (!search) return items
  return items.filter(item => [...datesOf(item), item.newsTitle, item.newsText].some(text => text && search.test(text)))
}
