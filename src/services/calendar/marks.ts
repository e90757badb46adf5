import { keptList, listOf } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'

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

export const marksActions = createSlice('marks.list', 'MARKS.', { fetchMarks: keptList(listOf<CalendarMark>) })
