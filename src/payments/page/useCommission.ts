import { useEffect, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { apiClient } from '@/core/api/apiClient'
import { quietRequest } from '@/core/api/quietRequest'
import { compareAmounts, parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { onReconnect } from '@/core/utils/onReconnect'
import { isEqual } from '@/core/utils/values'
import type { TransferCommission } from '@/documents/documentRecords'
import { type PaymentPage, valuesOf } from './paymentPage'

function questionOf(page: PaymentPage, state: RootState): object | undefined {
  const values = valuesOf(page, state)
  if (page.getCommissionData) return page.getCommissionData(values, state)
  return compareAmounts(parseAmount(values.amount), 0) > 0 ? page.getPaymentData(values, state) : undefined
}

const isSameQuestion = (one: unknown, other: unknown) => isEqual(one, other, { deep: true })

/** Keeps the fee of what the form holds. One that belongs to something else is gone at once. */
export function useCommission(page: PaymentPage) {
  const question = useSelector((state: RootState) => questionOf(page, state), isSameQuestion)
  const request = useMemo(
    () =>
      quietRequest({
        send: (data: object) => apiClient.post<TransferCommission>(`${page.path}/commission`, { data }),
        take: page.actions.setCommission,
      }),
    [page],
  )
  useEffect(() => {
    page.actions.clearCommission()
    if (!question) return request.cancel
    const ask = () => request.ask(question)
    ask()
    const stopAsking = onReconnect(ask)
    return () => {
      stopAsking()
      request.cancel()
    }
  }, [page, request, question])
}
