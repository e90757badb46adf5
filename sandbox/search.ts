/*
 * Filters and cuts the lists of the server. A request's body is checked by `searchRequest`, then
 * `pageOf` tests each record with `matches`, which walks the tree of conditions down to single
 * comparisons. The found records keep the order of the given list.
 */
import * as v from 'valibot'
import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'
import type { Schema } from './body'

type Listed = Readonly<Record<string, unknown>>

/**
 * A condition may contain conditions, so the schema refers to itself. `lazy` puts off that
 * reference until the first check, when the constant already has its value.
 */
const condition: Schema<FilterCondition> = v.lazy(() =>
  v.union([
    v.object({
      column: v.string(),
      op: v.picklist(['=', '!=', '<', '<=', '>', '>=', 'like']),
      value: v.union([v.string(), v.number(), v.boolean(), v.array(v.string())]),
    }),
    v.object({ and: v.array(condition) }),
    v.object({ or: v.array(condition) }),
  ]),
)

const count = v.optional(v.pipe(v.number(), v.integer(), v.minValue(0)))

/** The body of every ".../search". */
export const searchRequest = v.object({
  filter: condition,
  limit: count,
  offset: count,
  sort: v.optional(v.array(v.string())),
  predefinedFilters: v.optional(v.record(v.string(), v.unknown())),
})

/** "%" matches any characters. */
const pattern = (text: string) => new RegExp(text.replace(/[-[\]{}()*+?.\\^$|]/g, '\\$&').replaceAll('%', '.*'), 'i')

/** A column may have several values: one of them is enough. */
function passes(record: Listed, { column, op, value }: Extract<FilterCondition, { readonly op: string }>): boolean {
  const own = record[column]
  // A missing column counts as false: with value false, "=" finds the records that lack it.
  if (typeof value === 'boolean') return (Boolean(own) === value) === (op === '=')
  // Everything else is compared as text, which puts dates such as 2026-01-31 and 2026-02-01 in the
  // right order.
  const known = String(own ?? '')
  const wanted = String(value)
  switch (op) {
    case '=':
      return Array.isArray(own) ? own.includes(wanted) : known === wanted
    case '!=':
      return known !== wanted
    case 'like':
      // The match may be anywhere in the text and ignores case: "a%c" finds "xABCx".
      return pattern(wanted).test(known)
    case '<':
      return known < wanted
    case '<=':
      return known <= wanted
    case '>':
      return known > wanted
    case '>=':
      return known >= wanted
  }
}

export function matches(record: Listed, condition: FilterCondition): boolean {
  // An empty `and` lets each record pass, while an empty `or` below lets none.
  if ('and' in condition) return condition.and.every(part => matches(record, part))
  if ('or' in condition) return condition.or.some(part => matches(record, part))
  return passes(record, condition)
}

/** The part of a list that a request asks for, in the form that all lists of the server have. */
export function pageOf<Record extends Listed>(list: readonly Record[], request: SearchRequest) {
  const { filter } = request
  // Requests with a filter name their paging fields without an underscore, those without a filter
  // with one. By default the page begins at 0 and runs to the end.
  const offset = (request.filter ? request.offset : request._offset) ?? 0
  const limit = (request.filter ? request.limit : request._limit) ?? list.length
  const found = filter ? list.filter(record => matches(record, filter)) : list
  // An offset past the end gives an empty list, not an error.
  return { result: true, offset, list: found.slice(offset, offset + limit) }
}
