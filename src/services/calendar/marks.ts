/*
 * Reads, creates and deletes the customer's notes on calendar days. Both changes go through
 * `tell`, which shows the outcome in an alert and, after a success, reads the list again, so the
 * store is never edited by hand. The calendar's own load calls `fetchCalendarMarks` with the
 * limits of its period.
 */
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { listCall, type SearchRequest } from '@/core/api/searchRequest'
import { keptList, listOf } from '@/core/store/fetchedStages'
import type { Fetched } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'
import type { ServerDate } from '@/i18n/dates/days'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { outcomeOf, type PlainReply } from '../outcomeOf'

export interface MarkValues {
  readonly subject: string
  readonly body: string
  /** The colour of the note. */
  readonly markType: string
}

/** A note that the customer has put on a day. */
export interface CalendarMark extends MarkValues {
  readonly id: string
  readonly markDate: ServerDate
}

interface Marks {
  readonly list: Fetched<readonly CalendarMark[]>
}

/**
 * Adds the slice to the type of the whole state; the key has to agree with the path "marks.list"
 * below.
 */
declare module '@/core/store/state' {
  interface RootState {
    readonly marks: Marks
  }
}

export const marksActions = declareSlice('marks.list', 'MARKS.', { fetchMarks: keptList(listOf<CalendarMark>) })

/**
 * Without a request no filter is sent, which is how `tell` reads the notes after a change.
 */
export const fetchCalendarMarks = (request: SearchRequest = {}) =>
  marksActions.fetchMarks(listCall('v1/marks', request))

async function tell(
  request: Promise<PlainReply>,
  title: 'marks/creation' | 'marks/deletion',
  success: 'marks/createSuccess' | 'marks/deleteSuccess',
) {
  const { isDone, words } = await outcomeOf(request)
  // A refusal shows the words of the reply, or a general text when it has none.
  const text = isDone ? localize(success) : (words ?? localize('popup/defaultErrorDescription'))
  void popupService.showAlert({ iconType: isDone ? 'success' : 'error', title: localize(title), text })
  // Not awaited: the caller is done before the new list arrives. After a refusal there is nothing
  // new to read.
  if (isDone) void fetchCalendarMarks()
}

export async function createCalendarMark(data: Partial<Omit<CalendarMark, 'id'>>): Promise<void> {
  AppLoader.showPageLoader()
  await tell(apiClient.post('v1/marks', { data }), 'marks/creation', 'marks/createSuccess')
  // Reached after a refusal too, since `tell` reports it in the alert instead of throwing.
  void AppLoader.hidePageLoader()
}

export const deleteCalendarMark = (id: string): Promise<void> =>
  tell(apiClient.delete(path`v1/marks/${id}`), 'marks/deletion', 'marks/deleteSuccess')
