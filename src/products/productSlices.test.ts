/*
 * Sends plain actions to the app's store and reads the slices back, which covers both the action
 * types and the branches they reach.
 */
import { expect, test } from 'vitest'
import { dispatch, getState } from '@/core/store/store'

test('deposits and cards answer to the same actions, each in its own way', () => {
  dispatch({ type: 'SET_UPDATE_DISABLED_TIMER', updateDisabledTimer: 30 })
  // The prefix keeps this action away from cards and deposits, which stay at 30.
  dispatch({ type: 'AUTOPAYMENTS.SET_UPDATE_DISABLED_TIMER', updateDisabledTimer: 7 })
  const { cards, deposits, autoPayments } = getState()
  expect([cards, deposits, autoPayments].map(slice => slice.updateDisabledTimer)).toEqual([30, 30, 7])

  const list = [{ id: 'a' }, { id: 'b' }]
  dispatch({ type: 'FETCH_TRANSACTIONS_SUCCESS', data: { list } })
  expect(getState().cards.transactions.data).toEqual(list)
  // Cards unpack `list` from the reply, while deposits keep the reply as it came.
  expect(getState().deposits.transactions.data).toEqual({ list })
})

test('a window holds the product that was opened last', () => {
  // Taken before a window opens, to compare with the state after the reset.
  const closed = getState().deposits.depositModal
  for (const id of ['1', '2']) dispatch({ type: 'DEPOSIT_MODAL_FETCH', depositModal: { id } })
  expect(getState().deposits.depositModal.data).toEqual({ id: '2', entityType: 'DEPOSIT' })
  dispatch({ type: 'DEPOSIT_MODAL_RESET' })
  expect(getState().deposits.depositModal).toEqual(closed)
})
