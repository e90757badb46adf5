import { afterEach, expect, test, vi } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { getState, initStore } from '@/core/store/store'
import { offerActionTypes, offerCheckActions, offerReducer } from './offerSlice'

afterEach(() => {
  vi.useRealTimers()
})

test('of a burst of changes only the last one is checked', async () => {
  vi.useFakeTimers()
  const post = vi.fn(async () => ({ text: 'Условия', needApprove: true }))
  initStore({ reducer: rootReducer, server: { get: post, post, put: post, delete: post } })
  offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: { accountTypeId: '1' } })
  vi.advanceTimersByTime(100)
  offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: { accountTypeId: '2' } })
  vi.advanceTimersByTime(199)
  expect(post).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(post.mock.calls).toEqual([['v1/accounts/offer', expect.objectContaining({ data: { accountTypeId: '2' } })]])
  expect(getState().offer).toEqual({ text: 'Условия', needApprove: true, isFetched: true })
})

test('an offer replaces the one before as a whole', () => {
  const first = offerReducer(undefined, {
    type: offerActionTypes.SUCCESS,
    data: { text: 'Условия', needApprove: true },
  })
  const second = offerReducer(first, { type: offerActionTypes.SUCCESS, data: { text: 'Другие' } })
  expect(second).toEqual({ text: 'Другие', isFetched: true })
  expect(offerReducer(second, { type: offerActionTypes.FAILURE })).toBe(second)
  expect(offerReducer(second, { type: offerActionTypes.CLEAR_OFFER })).toEqual({ isFetched: false })
})
