import { dayjs } from '@/i18n/dates/dayjs'

/** The date this many days from today. A negative number gives a past day. */
export const dayFromToday = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

export const monthsAgo = (months: number) => dayjs().subtract(months, 'month').format('MM.YYYY')

export const lastYear = () => String(new Date().getFullYear() - 1)
