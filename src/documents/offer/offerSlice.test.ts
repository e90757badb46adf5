/*
 * Checks how the delayed offer request and the offer in the store work together. Fake timers step
 * through the wait, `apiClient.post` is replaced by a stub, and the outcome is read back with
 * `getState`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { offerActions, offerAsker, offerCheckActions } from './offerSlice'

afterEach(() => {
  vi.useRealTimers()
})

test('of a burst of changes only the last one is checked', async () => {
  vi.useFakeTimers()
  const post = vi.spyOn(apiClient, 'post').mockResolvedValue({ text: 'Условия', needApprove: true })
  offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: { accountTypeId: '1' } })
  vi.advanceTimersByTime(100)
  offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: { accountTypeId: '2' } })
  // The second question restarts the 200 ms wait, so 299 ms after the first one its own wait still
  // lacks a millisecond.
  vi.advanceTimersByTime(199)
  expect(post).not.toHaveBeenCalled()
  // The async variant also lets the stub's promise settle, so the answer is stored before the
  // assertions.
  await vi.advanceTimersByTimeAsync(1)
  expect(post.mock.calls).toEqual([['v1/accounts/offer', expect.objectContaining({ data: { accountTypeId: '2' } })]])
  expect(getState().offer).toEqual({ text: 'Условия', needApprove: true, isFetched: true })
})

test('a new offer replaces all fields of the previous one', () => {
  offerActions.check.success({ text: 'Условия', needApprove: true })
  offerActions.check.success({ text: 'Другие' })
  const second = getState().offer
  expect(second).toEqual({ text: 'Другие', isFetched: true })
  offerActions.check.failure(undefined)
  // `toBe` compares identity: a failure after fetched terms must return the same state object.
  expect(getState().offer).toBe(second)
  offerCheckActions.clearOffer()
  expect(getState().offer).toEqual({ isFetched: false })
})

// The request leaves at 200 ms and is answered at 300, so 250 falls between the two.
test.each([
  ['has not been sent yet', 100],
  ['has been sent', 250],
])('clearing the offer cancels a check that %s', async (_, elapsed) => {
  vi.useFakeTimers()
  vi.spyOn(apiClient, 'post').mockImplementation(() => timeout(100).then(() => ({ text: 'Условия' })))
  offerCheckActions.checkOffer({ url: 'v1/accounts/offer', data: {} })
  await vi.advanceTimersByTimeAsync(elapsed)
  offerCheckActions.clearOffer()
  await vi.advanceTimersByTimeAsync(1000)
  expect(getState().offer).toEqual({ isFetched: false })
})

test('a form that closes after the next one has opened leaves that one its terms', async () => {
  vi.useFakeTimers()
  // Echoing the request's data shows in the store whose question was answered.
  vi.spyOn(apiClient, 'post').mockImplementation((_, { data } = {}) => Promise.resolve(data))
  const close = offerCheckActions.openForm()
  const withdraw = offerAsker.ask({ url: 'v1/cards/offer', data: { text: 'Старые' } })
  const closeNext = offerCheckActions.openForm()
  offerAsker.ask({ url: 'v1/cards/offer', data: { text: 'Новые' } })
  // The old form's cleanup runs late on purpose; neither call may cancel the newer question.
  withdraw()
  close()
  await vi.advanceTimersByTimeAsync(1000)
  expect(getState().offer).toEqual({ text: 'Новые', isFetched: true })
  closeNext()
  expect(getState().offer).toEqual({ isFetched: false })
})
