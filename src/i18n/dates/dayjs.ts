import dayjs from 'dayjs'
import english from 'dayjs/locale/en'
import russian from 'dayjs/locale/ru'
import calendar from 'dayjs/plugin/calendar'
import customParseFormat from 'dayjs/plugin/customParseFormat'
import localizedFormat from 'dayjs/plugin/localizedFormat'
import relativeTime from 'dayjs/plugin/relativeTime'
import utc from 'dayjs/plugin/utc'
import { followDateLocale } from './dateLocale'

dayjs.extend(utc)
dayjs.extend(customParseFormat)
dayjs.extend(localizedFormat)
dayjs.extend(calendar)
dayjs.extend(relativeTime)

const calendarWords = (yesterday: string, today: string, tomorrow: string) => ({
  lastDay: `[${yesterday}] LT`,
  sameDay: `[${today}] LT`,
  nextDay: `[${tomorrow}] LT`,
  lastWeek: 'LLL',
  nextWeek: 'LLL',
  sameElse: 'LLL',
})

// Shown in place of a date that can't be read.
const invalidDate = '—'
const locales = [
  { ...english, invalidDate, calendar: calendarWords('Yesterday at', 'Today at', 'Tomorrow at') },
  { ...russian, invalidDate, calendar: calendarWords('Вчера в', 'Сегодня в', 'Завтра в') },
]
for (const locale of locales) dayjs.locale(locale)
followDateLocale(name => dayjs.locale(name))

/** The date library with the plug-ins of this client. It is in Russian until another locale is set. */
export { dayjs }
