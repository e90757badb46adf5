/*
 * Filters and pages a list in memory by a search request. The filter is a tree: `matches` goes
 * down through `and` and `or` groups until it meets a single comparison, which `passes` decides on
 * one column of the record. `pageOf` then cuts the page out of the records that are left.
 */
import type { FilterCondition, SearchRequest } from '@/core/api/searchRequest'

type Listed = Readonly<Record<string, unknown>>

/** "%" stands for any run of characters. */
const pattern = (text: string) => new RegExp(text.replace(/[-[\]{}()*+?.\\^$|]/g, '\\$&').replaceAll('%', '.*'), 'i')

function passes(record: Listed, { column, op, value }: Extract<FilterCondition, { readonly op: string }>): boolean {
  const own = record[column]
  // A boolean value is compared with the truthiness of the column, so a record without the column
  // equals false. Any operator but `=` acts here as `!=`.
  if (typeof value === 'boolean') return (Boolean(own) === value) === (op === '=')
  // The rest is compared as text, so order goes character by character: '9' < '10' is false.
  const [one, other] = [String(own ?? ''), String(value)]
  switch (op) {
    case '=':
      return one === other
    case '!=':
      return one !== other
    case 'like':
      return pattern(other).test(one)
    case '<':
      return one < other
    case '<=':
      return one <= other
    case '>':
      return one > other
    case '>=':
      return one >= other
  }
}

export function matches(record: Listed, condition: FilterCondition): boolean {
  // An empty `and` lets each record pass, an empty `or` none.
  if ('and' in condition) return condition.and.every(part => matches(record, part))
  if ('or' in condition) return condition.or.some(part => matches(record, part))
  return passes(record, condition)
}

/** The page that a request asks for, as every list of the server gives it. */
export function pageOf<Record extends Listed>(list: readonly Record[], request: SearchRequest) {
  const { filter } = request
  // The offset counts filtered records: with offset 2 and limit 2, five matches give the third and
  // the fourth.
  const offset = (request.filter ? request.offset : request._offset) ?? 0
  const limit = (request.filter ? request.limit : request._limit) ?? list.length
  const found = filter ? list.filter(record => matches(record, filter)) : list
  return { result: true, offset, list: found.slice(offset, offset + limit) }
}
