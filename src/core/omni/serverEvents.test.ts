/*
 * Runs against the sandbox bank: a payment is booked there behind the client's back, then the
 * handler for 'server:cards' is called by hand, and the new operation must turn up first in the
 * store.
 */
import { book } from '@sandbox/history/ledger'
import { demoProducts, from, to } from '@sandbox/products/demoProducts'
import { signInAtSandbox } from '@test/signedIn'
import { expect, test, vi } from 'vitest'
import { dataIds } from '../data/dataIds'
import { selectData } from '../data/dataSlice'
import { fetchData } from '../data/fetchData'
import { getState } from '../store/store'
import { omniChannel } from './omniChannel'
import { subscribeToServer, unsubscribeFromServer } from './serverEvents'

test('a payment from another device joins the last operations that are shown', async () => {
  const { bank } = await signInAtSandbox()
  // Without this read the list has no FETCHED status, and the notice about cards would leave it
  // out.
  await fetchData([dataIds.OPERATIONS])
  const subscribe = vi.spyOn(omniChannel, 'subscribe')
  subscribeToServer()
  const customer = bank.customers.find(({ id }) => id === '1001')
  if (!customer) throw new Error('no customer')
  const { salaryCard, deposit } = demoProducts
  const payment = book(bank, customer, { type: 'ACCOUNT', ...from(salaryCard), ...to(deposit), amount: '777.00' })
  const announced = subscribe.mock.calls.find(([name]) => name === 'server:cards')?.[1]
  announced?.(true, 'server:cards')
  // The handler returns before its fetch ends, so the store is polled.
  await vi.waitFor(() => expect(selectData(dataIds.OPERATIONS)(getState())[0]?.id).toBe(payment.id))
  unsubscribeFromServer()
})
