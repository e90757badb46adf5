import type { FilterCondition } from '@/core/api/searchRequest'
import { dateFromString } from '@/core/utils/dates'
import { getDateApi } from '@/i18n/dates/forServer'
import type { Direction, Period } from './operationsFilter'

export const is = (column: string, value: string | boolean): FilterCondition => ({ column, op: '=', value })

/** One of these conditions must hold. An empty list adds no condition. */
export const anyOf = (conditions: readonly FilterCondition[]): readonly FilterCondition[] =>
  conditions.length > 0 ? [{ or: conditions }] : []

/** The products of an operation that get money and that lose it. A third one may pay the fee. */
const sides = { plus: ['toId'], minus: ['fromId', 'chargesFromId'] } as const

/** Operations that have moved money of these products, in one direction or in both. */
export const movesOf = (products: readonly string[], directions: readonly Direction[]): readonly FilterCondition[] =>
  anyOf(directions.flatMap(way => products.flatMap(id => sides[way].map(side => is(side, id)))))

const midnight = (day: string, daysLater = 0) => getDateApi(dateFromString(day).startOf('day').add(daysLater, 'day'))

/** Whole days of the customer's own calendar, the last one included. */
export const withinPeriod = (column: string, { dateStart, dateEnd }: Partial<Period>): readonly FilterCondition[] => [
  ...(dateStart ? [{ column, op: '>=', value: midnight(dateStart) } as const] : []),
  ...(dateEnd ? [{ column, op: '<', value: midnight(dateEnd, 1) } as const] : []),
]

/** One choice may stand for several states: "processed,unknown". */
export const inStates = (column: string, choices: readonly string[]): readonly FilterCondition[] =>
  anyOf(choices.flatMap(codes => codes.split(',')).map(code => is(column, code)))
