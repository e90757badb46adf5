/*
 * Turns the two ends of a date filter into search conditions and checks their order, with each day
 * widened to its first or last moment.
 */
import type { FilterCondition } from '@/core/api/searchRequest'
import { dateFromString } from '@/core/utils/dates'
import { getDateApi } from '@/i18n/dates/forServer'

/** Two date fields of a filter. Both days are included whole, in the device's time zone. */
export interface Period {
  readonly periodFrom?: string | null
  readonly periodTo?: string | null
}

export const startOf = (day: string) => getDateApi(dateFromString(day).startOf('day'))
const endOf = (day: string) => getDateApi(dateFromString(day).endOf('day'))

/**
 * Both ends are compared by the start of their day, so a period of one day passes. With either end
 * empty there is nothing to compare.
 */
export const checkPeriod = ({ periodFrom, periodTo }: Period) =>
  periodFrom && periodTo && startOf(periodFrom) > startOf(periodTo)
    ? ({ periodFrom: 'validator/wrongDateInternal' } as const)
    : {}

/**
 * An empty end adds no condition, which leaves that side of the search open.
 */
export const periodConditions = ({ periodFrom, periodTo }: Period): readonly FilterCondition[] => [
  ...(periodFrom ? [{ column: 'date', op: '>=', value: startOf(periodFrom) } as const] : []),
  ...(periodTo ? [{ column: 'date', op: '<=', value: endOf(periodTo) } as const] : []),
]
