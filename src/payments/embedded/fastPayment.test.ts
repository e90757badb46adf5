/*
 * Checks the timing and the resets of the fast payment slice against the real store, with fake
 * timers and a stubbed API client.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { getState } from '@/core/store/store'
import { fastPaymentActions } from './fastPaymentSlice'

beforeEach(() => void vi.useFakeTimers())
// Restores the clock and the spied post method, so neither leaks into the next test.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// The second field is typed at 499 ms, just before the first request would go out, and restarts
// the wait. After 500 ms more there is one request, with the second text.
test('both fields share one search, half a second after the last letter', async () => {
  const found = [{ id: '1' }, { id: '2', entityType: 'TEMPLATE' }]
  const post = vi.spyOn(apiClient, 'post').mockResolvedValue({ list: found })
  fastPaymentActions.setSourceSearchText('зар')
  await vi.advanceTimersByTimeAsync(499)
  fastPaymentActions.setTargetSearchText('100%')
  await vi.advanceTimersByTimeAsync(500)
  expect(post).toHaveBeenCalledOnce()
  expect(JSON.stringify(post.mock.calls[0]?.[1])).toContain('%100%%')
  expect(getState().fastPayment.operations).toEqual([{ id: '1', entityType: 'OPERATION' }, found[1]])

  // Empty text clears the result at once, without advancing the timers.
  fastPaymentActions.setTargetSearchText('')
  expect(getState().fastPayment.operations).toEqual([])
})

test('closing the window keeps what was chosen, a payment forgets it', () => {
  fastPaymentActions.showDialog()
  fastPaymentActions.setSource({ id: 'card' })
  fastPaymentActions.closeDialog()
  expect(getState().fastPayment).toMatchObject({ dialog: { visible: false }, source: { id: 'card' } })
  expect(getState().fastPayment).not.toHaveProperty('operations')
  fastPaymentActions.successPayment()
  expect(getState().fastPayment.source).toBeNull()
})
