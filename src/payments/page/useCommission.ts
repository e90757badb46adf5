import { useMemo } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { useQuestion } from '@/core/api/useQuestion'
import { compareAmounts, parseAmount, roundAmount } from '@/core/money'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { isEqual } from '@/core/utils/values'
import { feeAsker } from '@/documents/commission/fee'
import type { PaymentPage } from './paymentPage'
import { scheduleOn } from './scheduledPayment'

function feeQuestionOf(page: PaymentPage, state: RootState): object | undefined {
  const values = page.form.values(state)
  if (page.getCommissionData) return page.getCommissionData(values, state)
  return compareAmounts(parseAmount(values.amount), 0) > 0 ? page.getPaymentData(values, state) : undefined
}

function questionOf(page: PaymentPage, state: RootState): object | undefined {
  const question = feeQuestionOf(page, state)
  return question && { ...question, ...scheduleOn(page, state) }
}

/** Stand in the documents of many pages. Further ones are named in a page's `unpriced`. */
const neverPriced = ['description', 'fpsAgreement']

/** "1500" and "1500.00" are one sum. */
function asSum(value: unknown) {
  const sum = parseAmount(value)
  return sum === undefined ? value : roundAmount(sum, 4)
}

/** What the fee depends on. The way in which a sum is written doesn't change it. */
function pricedPart({ unpriced = [] }: PaymentPage, question: object | undefined) {
  const priced = Object.entries(question ?? {}).filter(([name]) => ![...neverPriced, ...unpriced].includes(name))
  return priced.map(([name, value]) => [name, /^amount/.test(name) ? asSum(value) : value])
}

const isSameQuestion = (page: PaymentPage) => (one: object | undefined, other: object | undefined) =>
  Boolean(one) === Boolean(other) && isEqual(pricedPart(page, one), pricedPart(page, other), { deep: true })

/** Keeps the fee up to date with the form. When the form changes, the old fee is cleared at once. */
export function useCommission(page: PaymentPage) {
  const asker = useMemo(
    () =>
      feeAsker(page.actions, (data: object) =>
        apiClient.post(page.commissionPath ?? `${page.path}/commission`, { data }),
      ),
    [page],
  )
  useQuestion(
    asker,
    useSelector(state => questionOf(page, state), isSameQuestion(page)),
  )
}
