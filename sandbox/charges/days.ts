import { dayjs } from '@/i18n/dates/dayjs'

/** So many days from today; before it with a minus. */
export const dayFromToday = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

export const monthsAgo = (months: number) => dayjs().subtract(months, 'month').format('MM.YYYY')

export const lastYear = () => String(new Date().getFullYear() - 1)
