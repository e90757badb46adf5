/*
 * Checks against the real store that requesting a bank service clears what the service before it
 * left.
 */
import { expect, test } from 'vitest'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { bankServiceActions } from './bankServiceSlices'

test('another service keeps nothing of the one before', () => {
  const service = () => getState().bankServiceDetails
  bankServiceActions.fetchBankService.success({ id: '1', form: 'a' })
  bankServiceActions.setCommission({ amount: 5 })
  expect(service()).toEqual({ id: '1', form: 'a', commission: { amount: 5 }, state: fetchStatuses.FETCHED })
  // The request alone must drop the fields and the commission, since a later success merges into
  // what is there.
  bankServiceActions.fetchBankService.request()
  expect(service()).toEqual({ state: fetchStatuses.FETCHING })
})
