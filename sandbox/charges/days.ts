import { addDays, addMonths, partsOf } from '@/i18n/dates/days'
import { semiServerDate } from '@/i18n/dates/format'
import { bankToday } from '../bankTime'

/** The date this many days from today. A negative number gives a past day. */
export const dayFromToday = (days: number) => addDays(bankToday(), days)

export const monthsAgo = (months: number) => semiServerDate(addMonths(bankToday(), -months))

export const lastYear = () => String(partsOf(bankToday()).year - 1)
