import type { ApiRequestDescriptor } from '../store/action'

/** Fields of the listed records and what they are compared with. "like" takes "%" for any run of characters. */
export type FilterCondition =
  | {
      readonly column: string
      readonly op: '=' | '!=' | '<' | '<=' | '>' | '>=' | 'like'
      readonly value: string | number | boolean | readonly string[]
    }
  | { readonly and: readonly FilterCondition[] }
  | { readonly or: readonly FilterCondition[] }

interface Search {
  readonly filter: FilterCondition
  readonly limit?: number
  readonly offset?: number
  /** Names of columns. A "-" at the end of a name sorts in descending order. */
  readonly sort?: readonly string[]
  readonly predefinedFilters?: Readonly<Record<string, unknown>> | undefined
}

interface Page {
  readonly filter?: undefined
  readonly _limit?: number
  readonly _offset?: number
  readonly _sort?: readonly string[]
  readonly predefinedFilters?: Readonly<Record<string, unknown>> | undefined
  /** One type of records, or several. */
  readonly type?: string | readonly string[]
}

/** A request for a list of the server: the records that meet conditions, or just a page. */
export type SearchRequest = Search | Page

export const listCall = (
  path: string,
  request: SearchRequest,
): Pick<ApiRequestDescriptor, 'url' | 'method' | 'data'> =>
  request.filter
    ? { url: `${path}/search`, method: 'POST', data: request }
    : { url: path, method: 'GET', data: request }
