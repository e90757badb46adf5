import { createContext, use, useEffect, useMemo, useRef, useState } from 'react'
import { useLocation } from 'react-router'
import { historyMarks } from '@/history/historyMarks'
import { fillPayment, startOf } from './fillPayment'
import type { PaymentPage, PaymentStart } from './paymentPage'

export const PaymentStartContext = createContext<PaymentStart | undefined>(undefined)

/** Why the payment page around this component was opened. */
export function usePaymentStart(): PaymentStart {
  const start = use(PaymentStartContext)
  if (!start) throw new Error('This component belongs inside a PaymentPageBase')
  return start
}

/** Fills the page, and does it anew when its address changes. Until it is filled there is nothing to show. */
export function useFilledPayment(page: PaymentPage): { readonly start: PaymentStart; readonly isFilled: boolean } {
  const { search } = useLocation()
  const start = useMemo(() => startOf(page, search), [page, search])
  const [filled, setFilled] = useState<PaymentStart>()
  const isOpening = useRef(true)

  useEffect(() => void historyMarks.setPageType('payments'), [])
  useEffect(() => {
    let isWanted = true
    const filling = fillPayment(page, start, { isOpening: isOpening.current, isWanted: () => isWanted })
    filling.then(
      isDone => {
        isOpening.current = false
        if (isDone) setFilled(start)
      },
      error => console.error(error),
    )
    return () => {
      isWanted = false
    }
  }, [page, start])

  return { start, isFilled: filled === start }
}
