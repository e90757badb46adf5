/*
 * Fetches the exchange rate for the chosen pair of products and puts the outcome into the store.
 * While the customer fills in the form, `checkRate` asks through a quiet request that can be
 * cancelled; before sending, `awaitRate` asks directly and can be awaited. Both work out the pair
 * with `pairNow` and end in `setRate`.
 */
import { apiClient } from '@/core/api/apiClient'
import { withQuery } from '@/core/api/path'
import { quietRequest } from '@/core/api/quietRequest'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import type { ExchangeRate } from '@/i18n/money/conversion'
import { paymentMyselfActions, paymentMyselfForm } from './paymentMyselfSlice'
import { findOwnProduct } from './paymentMyselfSums'

interface Pair {
  readonly branchId: string | undefined
  /**
   * The source's currency comes first and the target's second.
   */
  readonly iso: readonly (string | undefined)[]
}

const ask = (pair: Pair) =>
  apiClient.get<ListReply<ExchangeRate>>(withQuery('v1/currencies/rates/exchange', { ...pair }))

/**
 * No answer and an answer without a list both count as a failure, which the store keeps.
 */
const setRate = (answer: Awaited<ReturnType<typeof ask>> | undefined) =>
  answer && listOf(answer)
    ? paymentMyselfActions.fetchRate.success(answer)
    : paymentMyselfActions.fetchRate.failure(undefined)

const rate = quietRequest({
  send: ask,
  // Without a question there is no pair to convert, so the old rate is cleared and no failure is
  // recorded.
  take: (answer, question) => (question ? setRate(answer) : paymentMyselfActions.clearRate()),
  wait: 0,
})

/** The currencies of the chosen products, if they differ. */
function pairNow(): Pair | undefined {
  const state = getState()
  const { from, to } = paymentMyselfForm.values(state)
  const source = findOwnProduct(state, from)
  const target = findOwnProduct(state, to)
  // Equal currencies need no rate, and a product that isn't found has no currency to ask about.
  if (!source || !target || source.currencyIsoCode === target.currencyIsoCode) return undefined
  return { branchId: source.branchId, iso: [source.currencyIsoCode, target.currencyIsoCode] }
}

/** Asks for the bank's current exchange rate between the chosen products. */
export const checkRate = () => void rate.ask(pairNow())

export const forgetRate = rate.cancel

/** Waits for the rate, if the customer sends the transfer before `checkRate` is answered. */
export async function awaitRate() {
  // A failed request is turned into undefined, so `awaitRate` records the failure in the store and
  // doesn't reject.
  const pair = pairNow()
  if (pair) setRate(await ask(pair).catch(() => undefined))
}
