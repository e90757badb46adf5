/*
 * Renders the commission hook against the app's store and counts the requests each change of the
 * form causes. The API client is mocked and time is faked, so a count is final once the clock has
 * been moved.
 */
import { act, renderHook } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { appStore } from '@/core/store/store'
import { paymentPrivate } from '@/transfers/details/requisitesPages'
import { useCommission } from './useCommission'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('the fee is asked for once the bank is known, and once for one sum', async () => {
  const post = vi.spyOn(apiClient, 'post').mockResolvedValue({ minAmount: '15' })
  renderHook(() => useCommission(paymentPrivate), {
    wrapper: ({ children }) => <Provider store={appStore}>{children}</Provider>,
  })
  // Form values carry over from call to call, while the call count starts at zero each time.
  async function asksAfter(values: object) {
    post.mockClear()
    act(() => paymentPrivate.actions.setFormValues(values))
    await act(() => vi.advanceTimersByTimeAsync(2000))
    return post.mock.calls.length
  }
  expect(await asksAfter({ from: 'card', amount: '1500', bic: '0445252' })).toBe(0)
  expect(await asksAfter({ bic: '044525225', toBranchName: 'Сбербанк' })).toBe(1)
  // Both spellings round to the same sum, and `description` is left out of the comparison.
  expect(await asksAfter({ amount: '1500.00', fio: 'Пётр Ильин', description: 'Долг' })).toBe(0)
  expect(await asksAfter({ amount: '1500.01' })).toBe(1)
})
