/*
 * Runs actions through the real store to check that a new fetch drops the former service.
 */
import { expect, test } from 'vitest'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { dispatch, getState } from '@/core/store/store'
import { bankServiceActionTypes as types } from './bankServiceSlices'

test('another service keeps nothing of the one before', () => {
  const service = () => getState().bankServiceDetails
  dispatch({ type: types.FETCH_BANK_SERVICE_SUCCESS, data: { id: '1', form: 'a' } })
  dispatch({ type: types.SET_BANK_SERVICE_COMISSION, commission: { commission: 5 } })
  expect(service()).toEqual({ id: '1', form: 'a', commission: { commission: 5 }, state: fetchStatuses.FETCHED })
  // The request carries no data, yet the id, the form and the commission must be gone before the
  // next service arrives.
  dispatch({ type: types.FETCH_BANK_SERVICE_REQUEST })
  expect(service()).toEqual({ state: fetchStatuses.FETCHING })
})
