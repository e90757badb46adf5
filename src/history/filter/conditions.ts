import type { FilterCondition } from '@/core/api/searchRequest'
import { dateFromString } from '@/core/utils/dates'
import { getDateApi } from '@/i18n/dates/forServer'
import type { Direction, Period } from './operationsFilter'

export const is = (column: string, value: string | boolean): FilterCondition => ({ column, op: '=', value })

/** One of these conditions must hold. An empty list adds no condition. */
export const anyOf = (conditions: readonly FilterCondition[]): readonly FilterCondition[] =>
  conditions.length > 0 ? [{ or: conditions }] : []

const sides = { plus: 'toId', minus: 'fromId' } as const

/** Operations that have moved money of these products, in one direction or in both. */
export const movesOf = (products: readonly string[], directions: readonly Direction[]): readonly FilterCondition[] =>
  anyOf(directions.flatMap(way => products.map(id => is(sides[way], id))))

const midnight = (day: string, daysLater = 0) => getDateApi(dateFromString(day).startOf('day').add(daysLater, 'day'))

/** Whole days of the customer's own calendar, the last one included. */
export const withinPeriod = (column: string, { dateStart, dateEnd }: Partial<Period>): readonly FilterCondition[] => [
  ...(dateStart ? [{ column, op: '>=', value: midnight(dateStart) } as const] : []),
  ...(dateEnd ? [{ column, op: '<', value: midnight(dateEnd, 1) } as const] : []),
]

/** One choice may stand for several states: "processed,unknown". */
export const inStates = (column: string, choices: readonly string[]): readonly FilterCondition[] =>
  anyOf(choices.flatMap(codes => codes.split(',')).map(code => is(column, code)))
