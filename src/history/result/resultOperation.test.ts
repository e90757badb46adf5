/*
 * Checks which source wins for the result of a signing: the answer, the operation read from the
 * history or the payment calendar. The store is set up anew before each test, and later steps in a
 * test build on the state left by earlier ones.
 */
import { beforeEach, expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { getState, initStore } from '@/core/store/store'
import { historyActions } from '../historyActions'
import { paymentCalendarSlice } from '../schedule/paymentCalendar'
import { resolveResultOperationData } from './resultOperation'

const noServer = () => Promise.reject(new Error('Nothing is asked for'))

beforeEach(() =>
  initStore({ reducer: rootReducer, server: { get: noServer, post: noServer, put: noServer, delete: noServer } }),
)

const sign = (docId: string, model = {}) =>
  confirmationActions.showConfirmationDialog({
    params: { type: 'doc' },
    response: { result: true, docId, model: { docType: 'PRIVATE', amount: '5', ...model } },
  })
const schedule = paymentCalendarSlice.fetchCurrentPayment.success
const shown = () => resolveResultOperationData(getState()).data

test('an operation that was opened earlier is not taken for the signed one', () => {
  historyActions.oneOperationSetData({ id: '1', amount: '99' })
  sign('2')
  expect(shown()).toMatchObject({ id: '2', type: 'PRIVATE', amount: '5' })
  // The ids match now, so the history's copy replaces the answer as a whole: type and amount are
  // gone.
  historyActions.oneOperationSetData({ id: '2', description: 'Ремонт' })
  expect(shown()).toEqual({ id: '2', description: 'Ремонт' })
})

test('a periodic payment comes with the signed payment as its current one', () => {
  historyActions.oneOperationSetData({ id: '3', periodDocId: '2' })
  schedule({ id: '2', payments: [{ id: '3', date: '2024-03-05T10:00:00' }] })
  sign('2')
  expect(shown()).toMatchObject({ id: '2', currentData: { id: '3' } })
  // The calendar is searched by day and id, so 12:00 finds the payment planned for 10:00.
  sign('2', { date: '2024-03-05T12:00:00' })
  expect(shown()).toMatchObject({ id: '2', currentData: { date: '2024-03-05T10:00:00' } })
  // Nothing is planned on 6 March, and `periodDocId` '2' matches the signed id.
  sign('2', { date: '2024-03-06T12:00:00' })
  expect(shown()).toEqual({ id: '3', periodDocId: '2' })
})
