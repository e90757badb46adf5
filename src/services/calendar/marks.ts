import { createReducer } from '@/core/store/createReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'

/** A note that the customer has put on a day. */
export interface CalendarMark {
  readonly id: string
  readonly markDate: string
}

interface Marks {
  readonly list: Fetched<readonly CalendarMark[]>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly marks: Marks
  }
}

export const marksActionTypes = {
  FETCH_MARKS_REQUEST: 'MARKS.FETCH_MARKS_REQUEST',
  FETCH_MARKS_SUCCESS: 'MARKS.FETCH_MARKS_SUCCESS',
  FETCH_MARKS_FAILURE: 'MARKS.FETCH_MARKS_FAILURE',
} as const

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers
const initial: Marks = { list: notFetched([]) }

export const marksReducer = createReducer(initial, marksActionTypes, {
  FETCH_MARKS_REQUEST: ({ list }) => ({ list: fetching(list.data) }),
  FETCH_MARKS_SUCCESS: (_, { list = [] }: { readonly list?: readonly CalendarMark[] }) => ({ list: fetched(list) }),
  FETCH_MARKS_FAILURE: ({ list }, error: unknown) => ({ list: fetchError(list.data, error) }),
})
