import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type Amount, addAmounts, compareAmounts } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { serverDate } from '@/i18n/dates/format'
import { localizeText } from '@/i18n/translate'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentStart } from '@/payments/page/paymentPage'
import { parseQueryStringFromLocation } from '@/platform/urlHelpers'
import { isCard } from '@/products/helpers/kinds'
import { paymentMyselfSelectors } from './paymentMyselfSelectors'
import { type PaymentMyselfValues, paymentMyselfForm, sumOfCustomer } from './paymentMyselfSlice'
import { findOwnProduct } from './paymentMyselfSums'

declare module '@/core/data/configs' {
  interface Configs {
    readonly accountTransfer?: {
      /** A transfer to a credit card begins with the least sum that the card asks for. */
      readonly fillingAmountWhenReplenishingCreditCard?: boolean
    }
  }
}

type Prefill = PaymentPrefill<PaymentMyselfValues>

const ownSumStarts = ['templateId', 'paymentId', 'creditId']

/** The least payment that the credit card asks for, unless the page was opened for another sum. */
export function leastPayment(state: RootState, targetId: unknown): Amount | undefined {
  const { accountTransfer } = selectData(dataIds.CONFIGS)(state)
  const address = parseQueryStringFromLocation(state.routing.location) ?? {}
  const target = findOwnProduct(state, targetId)
  const isAsked = accountTransfer?.fillingAmountWhenReplenishingCreditCard && !ownSumStarts.some(name => address[name])
  if (!isAsked || !isCard(target) || target.isDebet || compareAmounts(target.minPayAmount, 0) <= 0) return undefined
  return target.minPayAmount
}

/** Whether the transfer is for the next instalment of a credit. */
export const isPlannedRepayment = ({ description, creditRepaymentId, to }: Partial<PaymentMyselfValues>): boolean =>
  Boolean(description) && creditRepaymentId === to

/** Whether the sum is in the target's currency, whatever the source's currency. */
export const hasSumOfTarget = (state: RootState, values: Partial<PaymentMyselfValues>): boolean =>
  leastPayment(state, values.to) !== undefined || isPlannedRepayment(values)

/** What is due for a credit, and the account from which the bank will take it. */
function repaymentOf(state: RootState, creditId: string | undefined): Prefill['form'] {
  const credit = selectData(dataIds.CREDITS)(state).find(({ id }) => id === creditId)
  const account = selectData(dataIds.ACCOUNTS)(state).find(({ id }) => id === credit?.repaymentAccountId)
  const { followPayAmount, overdueSum, fineSum, penaltySum, contractNumber, contractDate } = credit ?? {}
  const amount = addAmounts(followPayAmount, overdueSum, fineSum, penaltySum)
  if (!account || !contractNumber || !contractDate || compareAmounts(amount, 0) <= 0) return {}
  return {
    to: account.id,
    creditRepaymentId: account.id,
    amount,
    amountOfTarget: amount,
    amountCurrency: account.currencyIsoCode,
    description: localizeText('credits/creditPlannedRepaymentText', contractNumber, serverDate(contractDate)),
  }
}

/** Drops products that can't take part in a transfer. The amount is in the currency of one of the two. */
export function prefillOf(values: Prefill['form'], state: RootState): Prefill {
  const source = paymentMyselfSelectors.givers(state).find(({ id }) => id === values.from)
  // An address may name one product for both sides, and each list leaves out the product of the other side.
  const target = paymentMyselfSelectors.takers(state).find(({ id }) => id === values.to && id !== source?.id)
  const isOfTarget = target !== undefined && values.amountCurrency === target.currencyIsoCode
  return {
    form: {
      amount: sumOfCustomer(paymentMyselfForm.values(state)),
      ...values,
      from: source?.id ?? '',
      to: target?.id ?? '',
      amountCurrency: (isOfTarget ? target : source)?.currencyIsoCode ?? '',
    },
  }
}

/** The values that the address names. */
export function fromAddress({ address }: PaymentStart, state: RootState): Prefill {
  const { creditId, sourceId, targetId, from, to = targetId, amount, amountCurrency } = address
  if (creditId) return prefillOf({ creditId, from: sourceId, ...repaymentOf(state, creditId) }, state)
  const least = leastPayment(state, to)
  if (least !== undefined) {
    const amountCurrency = findOwnProduct(state, to)?.currencyIsoCode
    return prefillOf({ from, to, amount: least, amountOfTarget: least, amountCurrency }, state)
  }
  return prefillOf({ from, to, ...(amount !== undefined && { amount }), amountCurrency }, state)
}
