/*
 * Defines the replenish payment for the common payment page: what data it needs, how its form is
 * filled, when it may be paid and what is sent. A template, an earlier operation and an address
 * each map their own field names to form values, which then pass through mergeReplenishData and
 * offeredOf, so that a product that isn't offered can't enter the form. On the way out, mayPay and
 * getPaymentData both rely on checkReplenishPair, so the refusal shown to the customer and the
 * data built for the bank follow one rule.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { parseAmount } from '@/core/money'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import { localize } from '@/i18n/localize'
import { getCorrectedAmount } from '@/i18n/money/conversion'
import { getCurrencyScale } from '@/i18n/money/currencyList'
import type { PaymentPrefill } from '@/payments/page/pageState'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { popupService } from '@/platform/dialogs/popupService'
import { checkReplenishPair, brokerageReplenishSelectors as selectors } from './brokerageReplenishSelectors'
import {
  type BrokerageReplenishValues,
  brokerageReplenishActions,
  brokerageReplenishForm,
} from './brokerageReplenishSlice'

/**
 * What getPaymentData builds. One currency code is enough for both amounts, since a pair in two
 * currencies is turned down before.
 */
interface BrokerageReplenishDocument {
  readonly from: string
  readonly to: string
  readonly amountFrom: string
  readonly amountTo: string
  readonly currencyIsoCode: string
}

type Prefill = PaymentPrefill<BrokerageReplenishValues>

/** Keeps only products that are offered, and an amount in the currency of one of the two. */
function offeredOf({ from, to, amountCurrency }: Prefill['form'], state: RootState) {
  // The lists hold only products with the right to pay or to receive, so an id that is known but
  // has lost that right isn't found here.
  const source = selectors.sources(state).find(({ id }) => id === from)
  const target = selectors.targets(state).find(({ id }) => id === to)
  const isOfTarget = source && target && amountCurrency === target.currencyIsoCode
  // With a source in USD and a target in RUR, an amount in RUR stays in RUR, while EUR or no
  // currency gives the source's USD. Without a source the currency is empty, even if a target is
  // found.
  return {
    from: source?.id ?? '',
    to: target?.id ?? '',
    amountCurrency: (isOfTarget ? target : source)?.currencyIsoCode ?? '',
  }
}

/**
 * The order of the spreads matters: offeredOf comes last, so its checked ids and currency replace
 * the raw ones. An amount that is missing or empty gives way to the one already in the form.
 */
const mergeReplenishData = (values: Prefill['form'], state: RootState): Prefill => ({
  form: {
    ...values,
    amount: values.amount || brokerageReplenishForm.values(state).amount,
    ...offeredOf(values, state),
  },
})

function getPaymentData({ amount }: Partial<BrokerageReplenishValues>, state: RootState) {
  const source = selectors.source(state)
  const target = selectors.target(state)
  // checkReplenishPair finds no fault while a side is missing, so the two sides must be tested on
  // their own first.
  if (!source || !target || checkReplenishPair(source, target)) return undefined
  const { currencyIsoCode: currency = '' } = source
  const scale = getCurrencyScale(currency, selectData(dataIds.CURRENCIES)(state))
  // Past the pair check both sides share one currency, so the source's currency and scale stand
  // for the target as well.
  const sums = getCorrectedAmount({
    amount: parseAmount(amount),
    currency,
    sourceCurrency: currency,
    targetCurrency: currency,
    sourceFractDigits: scale,
    targetFractDigits: scale,
  })
  // A falsy result of the correction is handed on, so no document is made without sums. Otherwise
  // `sums` supplies amountFrom and amountTo.
  return sums && { from: source.id, to: target.id, ...sums, currencyIsoCode: currency }
}

/** A transfer from one of the customer's products to their brokerage account, in one currency and without a fee. */
export const brokerageReplenish: PaymentPage<BrokerageReplenishValues, BrokerageReplenishDocument> = {
  id: paymentPages.BROKERAGE_REPLENISH_PAGE,
  form: brokerageReplenishForm,
  title: 'brokerageAccount/replenish',
  actions: brokerageReplenishActions,
  data: [dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.CURRENCIES, dataIds.BROKERAGEACCOUNTS],
  startedBy: {
    templateId: paymentPageTypes.TEMPLATE,
    paymentId: paymentPageTypes.PAYMENT,
    from: paymentPageTypes.SUBSTITUTION,
    to: paymentPageTypes.SUBSTITUTION,
  },
  operationsPath: 'v1/broker/operations',
  fromTemplate({ name, model = {} }, state) {
    const values = {
      templateName: name,
      from: getStringValue(model.from),
      to: getStringValue(model.to),
      amount: getStringValue(model.amount),
      amountCurrency: getStringValue(model.currencyIsoCode),
    }
    return mergeReplenishData(values, state)
  },
  fromOperation: ({ fromId, toId, amount, fromCurrencyIsoCode }, state) =>
    mergeReplenishData({ from: fromId, to: toId, amount, amountCurrency: fromCurrencyIsoCode }, state),
  fromAddress: ({ address: { from, to, amount, amountCurrency } }, state) =>
    mergeReplenishData({ from, to, amount, amountCurrency }, state),
  // Products may have lost their rights since the form was filled, so the stored choice is tested
  // against the present lists. The amount isn't part of what is set.
  onResumed: () => brokerageReplenishActions.setFormValues(offeredOf(brokerageReplenishForm.values(), getState())),
  getSources: selectors.sources,
  getNeeded: selectors.needed,
  sourceChoice: 'none',
  getCommissionData: () => undefined,
  getCommission: () => null,
  getPaymentData,
  path: 'v1/transfers/brokerageAccount',
  docType: DocType.transferBrokerageReplenish,
  errorText: 'brokerage/paymentError',
  // Gives true while a product is missing, as only a complete pair can be at fault; the pickers'
  // own checks demand both. The alert isn't awaited, so the answer comes at once.
  mayPay() {
    const fault = checkReplenishPair(selectors.source(getState()), selectors.target(getState()))
    if (fault) {
      void popupService.showAlert({
        iconType: 'error',
        title: localize(brokerageReplenish.title),
        text: localize(fault),
      })
    }
    return !fault
  },
}
