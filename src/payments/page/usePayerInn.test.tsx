/*
 * Checks the payer's INN field from two sides: the delayed check of another person's INN, and the
 * locked field with its button. The hook runs against the app's store, so a test types by changing
 * the form there and sets the customer and the settings through `updateData`. Time is faked, which
 * lets the tests stop just before the pause ends.
 */
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { appStore } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { paymentMyself } from '@/transfers/own/paymentMyself'
import { type PaymentPageType, paymentPageTypes } from '../paymentPages'
import { usePayerInn } from './usePayerInn'
import { PaymentStartContext } from './usePaymentStart'

const own = '770101001001'
const type = (inn: string) =>
  act(() => formActions.change({ form: paymentMyself.form.name, field: 'payerInn', value: inn }))
const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time))

beforeEach(() => {
  vi.useFakeTimers()
  updateData(dataIds.USER, { addInfo: { inn: own } })
  // An empty `commonTransfer` still counts as loaded settings, and without the edit flag the field
  // is read-only.
  updateData(dataIds.CONFIGS, { commonTransfer: {} })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * Mounts a fresh hook as if the page had been opened in the given way.
 */
function open(start: PaymentPageType) {
  const wrapper = ({ children }: { readonly children: ReactNode }) => (
    <Provider store={appStore}>
      <PaymentStartContext value={{ type: start, address: {} }}>{children}</PaymentStartContext>
    </Provider>
  )
  return renderHook(() => usePayerInn(paymentMyself), { wrapper }).result
}

test('an INN that isn’t the customer’s own is checked after a pause in typing, and the customer is told', async () => {
  const post = vi.spyOn(apiClient, 'post').mockResolvedValue({ result: false })
  const field = open(paymentPageTypes.USUAL)
  type('500100')
  // 400 ms is shorter than the pause, so the first text is never sent. The next change starts the
  // count anew: nothing after 499 ms, one request at 500.
  await pass(400)
  type('500100732259')
  await pass(499)
  expect(post).not.toHaveBeenCalled()
  await pass(1)
  expect(post).toHaveBeenCalledExactlyOnceWith('v1/users/info/inn', { data: { inn: '500100732259' } })
  expect(field.current.tipText).toBe('payments/differentInnTip')
  // The tip goes without waiting for a request, because an INN equal to the customer's own isn't
  // foreign.
  type(own)
  expect(field.current.tipText).toBeUndefined()
  await pass(1000)
  expect(post).toHaveBeenCalledTimes(1)
})

test('where the bank wants the customer’s own INN, the INN of a repeated payment can be corrected', () => {
  type('500100732259')
  // A usual payment isn't among the prefilled types, so its locked field offers no button.
  expect(open(paymentPageTypes.USUAL).current).toMatchObject({ readOnly: true, labelButton: undefined })
  expect(open(paymentPageTypes.PAYMENT).current.labelButton?.text).toBe('payments/useOwnInn')
  updateData(dataIds.CONFIGS, { commonTransfer: { internalTransferEditINN: true } })
  expect(open(paymentPageTypes.PAYMENT).current).toMatchObject({ readOnly: false, labelButton: undefined })
})
