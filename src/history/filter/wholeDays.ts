import type { FilterCondition } from '@/core/api/searchRequest'
import { dateFromString } from '@/core/utils/dates'
import { getDateApi } from '@/i18n/dates/forServer'
import type { Period } from './operationsFilter'

export const startOf = (day: string) => getDateApi(dateFromString(day).startOf('day'))
const endOf = (day: string) => getDateApi(dateFromString(day).endOf('day'))

/** The check of the logs, which have a message of their own. */
export const checkLogPeriod = ({ dateStart, dateEnd }: Partial<Period>) =>
  dateStart && dateEnd && startOf(dateStart) > startOf(dateEnd)
    ? ({ dateStart: 'validator/wrongDateInternal' } as const)
    : {}

/** Both days of a log's period are included whole, in the device's time zone. */
export const logConditions = ({ dateStart, dateEnd }: Period): readonly FilterCondition[] => [
  ...(dateStart ? [{ column: 'date', op: '>=', value: startOf(dateStart) } as const] : []),
  ...(dateEnd ? [{ column: 'date', op: '<=', value: endOf(dateEnd) } as const] : []),
]
