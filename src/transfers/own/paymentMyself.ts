/*
 * Describes the transfer between own products to the shared payment page: how its form is filled,
 * which sources it offers, what is sent and when paying may go on. The document, the offer, the
 * template's currency and the check before payment start from paymentMyselfSums, so they agree on
 * the two products and on the currency of the sum. That computation reads the exchange rate from
 * the store, which checkRate is called to look after once the form is filled and again when the
 * confirmation fails or closes.
 */
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import type { Offer } from '@/forms/fields/OfferAgreementField'
import { localize } from '@/i18n/localize'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { popupService } from '@/platform/dialogs/popupService'
import { awaitRate, checkRate } from './exchangeRate'
import type { OwnProduct } from './pairRule'
import { paymentMyselfFault, paymentMyselfSelectors, selectTarget } from './paymentMyselfSelectors'
import { type PaymentMyselfValues, paymentMyselfActions, paymentMyselfForm } from './paymentMyselfSlice'
import { fromAddress, isPlannedRepayment, prefillOf } from './paymentMyselfStart'
import { paymentMyselfSums } from './paymentMyselfSums'

type OfferFlag =
  'withConversion' | 'withoutConversion' | `to${'Private' | 'Individual' | 'Legal' | 'Budget' | 'FpsBudget'}`

/** The bank's terms. The flags say for which transfers of the type they are. */
interface TransferOffer extends Offer, Readonly<Partial<Record<OfferFlag, boolean>>> {
  readonly type?: string
  /** The terms are also shown when the customer takes their agreement back. */
  readonly showForDeletion?: boolean
}

/**
 * Adds OFFERS to the shared record type, so that selectData(dataIds.OFFERS) gives getOffer entries
 * whose flags are typed.
 */
declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly OFFERS: readonly TransferOffer[]
  }
}

interface PaymentMyselfDocument {
  readonly from: string
  readonly to: string
  readonly amountFrom: string
  readonly amountTo: string
  readonly currencyIsoCode: string
  /** The credit whose next instalment the transfer is for. */
  readonly repaymentCredit?: string | undefined
  readonly description?: string | undefined
}

/**
 * Gives nothing while a product is missing or the rate leaves the sums undefined, so no document
 * with half of its amounts can arise. The spread of sums brings amountFrom and amountTo. The two
 * credit fields are left out altogether unless the transfer still goes to the credit's repayment
 * account.
 */
function getPaymentData(values: Partial<PaymentMyselfValues>, state: RootState): PaymentMyselfDocument | undefined {
  const transfer = paymentMyselfSums(values, state)
  if (!transfer?.sums) return undefined
  const { source, target, currency, sums } = transfer
  return {
    from: source.id,
    to: target.id,
    ...sums,
    currencyIsoCode: currency,
    ...(isPlannedRepayment(values) && { repaymentCredit: values.creditId, description: values.description }),
  }
}

/** The sources that suit the chosen target and the currency of the sum. */
function getSources(state: RootState) {
  const { amount, amountCurrency } = paymentMyselfForm.values(state)
  const target = selectTarget(state)
  // Without a sum or its currency every source passes. Otherwise the sum's currency must be that
  // of the source or the target: with 100 USD and a target in EUR only sources in USD remain,
  // whereas with 100 EUR the target already matches and a source in any currency will do.
  const keepsSum = ({ currencyIsoCode }: OwnProduct) =>
    !amount || !amountCurrency || [currencyIsoCode, target?.currencyIsoCode].includes(String(amountCurrency))
  // The selector's list may contain the target itself, marked valid if the two could change
  // places, hence the separate comparison of ids.
  return paymentMyselfSelectors
    .sources(state)
    .filter(source => source.valid && source.id !== target?.id && keepsSum(source))
}

function getOffer(values: Partial<PaymentMyselfValues>, state: RootState): Offer | undefined {
  const transfer = paymentMyselfSums(values, state)
  if (!transfer) return undefined
  // Needs only the two products, not the rate, so the terms can be found before the sums are
  // known. Offers without the flag for the case at hand are left out before findOffer chooses by
  // type.
  const isConversion = transfer.source.currencyIsoCode !== transfer.target.currencyIsoCode
  const offers = selectData(dataIds.OFFERS)(state)
  return findOffer(
    offers.filter(({ withConversion, withoutConversion }) => (isConversion ? withConversion : withoutConversion)),
    'transferMyselfType',
  )
}

/** A transfer between two of the customer's own products. */
export const paymentMyself: PaymentPage<PaymentMyselfValues, PaymentMyselfDocument> = {
  id: paymentPages.MYSELF_PAGE,
  form: paymentMyselfForm,
  title: 'payments/myself/header',
  actions: paymentMyselfActions,
  data: [
    dataIds.USER,
    dataIds.ACCOUNTS,
    dataIds.CARDS,
    dataIds.DEPOSITS,
    dataIds.CREDITS,
    dataIds.CURRENCIES,
    dataIds.OFFERS,
  ],
  startedBy: {
    templateId: paymentPageTypes.TEMPLATE,
    creditId: paymentPageTypes.PLANNED_REPAYMENT,
    paymentId: paymentPageTypes.PAYMENT,
    from: paymentPageTypes.SUBSTITUTION,
    to: paymentPageTypes.SUBSTITUTION,
  },
  fromTemplate: ({ name, model = {} }, state) => {
    // An empty amount must be left out, not passed on: prefillOf spreads these values over the sum
    // already in the form, so even an undefined key would erase it.
    const amount = getStringValue(model.amount)
    const values = {
      templateName: name,
      from: getStringValue(model.from),
      to: getStringValue(model.to),
      ...(amount && { amount }),
      amountCurrency: getStringValue(model.currencyIsoCode),
    }
    return prefillOf(values, state)
  },
  // The amount is in the source's currency here. If a product can no longer take part, prefillOf
  // empties its side.
  fromOperation: ({ fromId, toId, amount, fromCurrencyIsoCode }, state) =>
    prefillOf({ from: fromId, to: toId, amount, amountCurrency: fromCurrencyIsoCode }, state),
  fromAddress,
  onFilled: checkRate,
  getSources,
  // The order matters: without any source hasPair is false too, and the customer would be told
  // that only the second product is lacking.
  getNeeded: state =>
    paymentMyselfSelectors.givers(state).length === 0
      ? 'source'
      : paymentMyselfSelectors.hasPair(state)
        ? undefined
        : 'second',
  getPaymentData,
  // Unlike the document, a template can be saved without a sum, a rate or a complete pair. The
  // currency the customer last used stands in while the pair is incomplete.
  getTemplateData: (values, state) => ({
    from: values.from,
    to: values.to,
    ...(values.amount !== '' && { amount: values.amount }),
    currencyIsoCode: paymentMyselfSums(values, state)?.currency ?? values.amountCurrency,
  }),
  getOffer,
  path: 'v1/transfers/account',
  docType: DocType.account,
  errorText: 'payments/myself/paymentError',
  async mayPay(values) {
    const transfer = paymentMyselfSums(values, getState())
    // Products without sums mean that the rate isn't there yet, so the answer is awaited before
    // anything is judged.
    if (transfer && !transfer.sums) await awaitRate()
    // The state is read anew because the rate may have arrived during the wait. If there are still
    // no sums, the fault says whether the request failed or no rate is set. An incomplete pair
    // yields no fault here.
    const fault = paymentMyselfFault(values, getState())
    if (fault)
      void popupService.showAlert({ iconType: 'error', title: localize(paymentMyself.title), text: localize(fault) })
    return !fault
  },
  getCommission: ({ payments }) => payments.paymentMyself.commission,
  getConfirmation: () => ({ onError: checkRate, onClose: checkRate }),
}
