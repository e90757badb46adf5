import { createContext, use, useEffect, useMemo, useState } from 'react'
import { omniSync } from '@/core/omni/omniSync'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { isEmpty } from '@/core/utils/values'
import { useEmptied } from '@/forms/state/useEmptied'
import { historyMarks } from '@/history/state/historySlice'
import { useLocation } from '@/platform/routerAdapter'
import { typesThatAre } from '@/ui/data/dataReadiness'
import { paymentPageTypes } from '../paymentPages'
import { isOfCode } from '../qr/scannedAddress'
import { fillPayment, startOf } from './fillPayment'
import { NothingToPay } from './nothingToPay'
import type { Embedding, PaymentPage, PaymentStart } from './paymentPage'
import { refusedPayment } from './refusedPayment'

export const PaymentStartContext = createContext<PaymentStart | undefined>(undefined)

/** Why the payment page around this component was opened. */
export function usePaymentStart(): PaymentStart {
  const start = use(PaymentStartContext)
  if (!start) throw new Error('This component belongs inside a PaymentPageBase')
  return start
}

const countUnread = ({ data }: PaymentPage, state: RootState) =>
  typesThatAre('missing', data, state).length + typesThatAre('awaited', data, state).length

const entered = ({ form }: PaymentPage) =>
  JSON.stringify(Object.entries(form.values()).filter(([, value]) => !isEmpty(value)))

interface Filled {
  readonly start: PaymentStart
  /** How many of the page's data types had not been read when the form was filled. */
  readonly unread: number
  readonly entered: string
}

export interface FillingFailure {
  readonly error: unknown
  readonly retry: () => void
}

interface FilledPayment {
  readonly start: PaymentStart
  /** The form isn't shown before. */
  readonly isFilled: boolean
  /** Set if what the address names couldn't be read. */
  readonly failure: FillingFailure | undefined
}

/** Fills the page, and again whenever its address changes. */
export function useFilledPayment(page: PaymentPage, embedding?: Embedding): FilledPayment {
  const { search, key } = useLocation()
  // A second scanned code leads to the same address, so the visits are told apart by their keys.
  const visit = isOfCode(search) ? key : search
  const [attempt, setAttempt] = useState(0)
  const { path } = page.form.draft
  const emptied = useEmptied(page.form)
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt is a new start
  const start = useMemo(
    () => startOf(page, search, embedding),
    [page, embedding ? JSON.stringify(embedding) : visit, attempt, emptied],
  )
  const [filled, setFilled] = useState<Filled>()
  const [failed, setFailed] = useState<{ readonly start: PaymentStart; readonly error: unknown }>()

  useEffect(() => void historyMarks.setPageType('payments'), [])
  useEffect(() => () => omniSync.bringBack(path), [path])
  useEffect(() => {
    let isWanted = true
    const filling = fillPayment(page, start, () => isWanted)
    filling.then(
      isDone => {
        if (isDone) setFilled({ start, unread: countUnread(page, getState()), entered: entered(page) })
      },
      error => {
        if (!(error instanceof NothingToPay)) console.error(error)
        if (isWanted) setFailed({ start, error })
      },
    )
    return () => {
      isWanted = false
    }
  }, [page, start])

  // Once the refused payment is changed, it is a draft like any other.
  const isDraft = useSelector(() => omniSync.draftAt(page.form.draft) !== undefined)
  useEffect(() => {
    if (isDraft) refusedPayment.forget(page.form)
  }, [page, isDraft])

  // If a list has failed, a template is filled without its products. It is filled again with them, unless that would
  // overwrite what the customer has entered since.
  const unread = useSelector(state => countUnread(page, state))
  useEffect(() => {
    if (filled?.start !== start || start.type === paymentPageTypes.USUAL) return
    if (unread < filled.unread && entered(page) === filled.entered) setAttempt(last => last + 1)
  }, [page, start, filled, unread])

  return {
    start,
    isFilled: filled?.start === start,
    failure: failed?.start === start ? { error: failed.error, retry: () => setAttempt(last => last + 1) } : undefined,
  }
}
