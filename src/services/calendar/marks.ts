import { combineSlices } from '@/core/store/combineSlices'
import { fetchedReducer, listOf } from '@/core/store/fetchedReducer'
import type { Fetched } from '@/core/store/fetchStatus'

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

export const marksReducer = combineSlices<Marks>({
  list: fetchedReducer(
    {
      REQUEST: marksActionTypes.FETCH_MARKS_REQUEST,
      SUCCESS: marksActionTypes.FETCH_MARKS_SUCCESS,
      FAILURE: marksActionTypes.FETCH_MARKS_FAILURE,
    },
    listOf<CalendarMark>,
  ),
})
