/*
 * Checks on the app's own store how slices react to actions whose types they share. The imports
 * without names are there for their side effects.
 */
import './productRecordSlices'
import '@/products/refresh/controls'
import { expect, test } from 'vitest'
import { appStore, getState } from '@/core/store/store'

test('deposits and cards handle the same actions differently', () => {
  appStore.dispatch({ type: 'SET_UPDATE_DISABLED_TIMER', data: 30 })
  appStore.dispatch({ type: 'AUTOPAYMENTS.SET_UPDATE_DISABLED_TIMER', data: 7 })
  const { cards, deposits, autoPayments } = getState()
  // The type without a prefix reaches cards and deposits, the prefixed one only `autoPayments`.
  expect([cards, deposits, autoPayments].map(slice => slice.updateDisabledTimer)).toEqual([30, 30, 7])

  const list = [{ id: 'a' }, { id: 'b' }]
  // One answer is stored in two shapes: cards unwrap the list, deposits keep the whole data.
  appStore.dispatch({ type: 'FETCH_TRANSACTIONS_SUCCESS', data: { list } })
  expect(getState().cards.transactions.data).toEqual(list)
  expect(getState().deposits.transactions.data).toEqual({ list })
})

test('a window holds the product that was opened last', () => {
  // Taken before a window is opened, so that the state after the reset can be compared with it.
  const closed = getState().deposits.depositModal
  for (const id of ['1', '2']) appStore.dispatch({ type: 'DEPOSIT_MODAL_FETCH', data: { id } })
  expect(getState().deposits.depositModal.data).toEqual({ id: '2', entityType: 'DEPOSIT' })
  appStore.dispatch({ type: 'DEPOSIT_MODAL_RESET' })
  expect(getState().deposits.depositModal).toEqual(closed)
})
