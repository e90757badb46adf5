/*
 * Describes the page of a card-to-card transfer: its rules, start values, documents for the server
 * and confirmation hooks. Two switches in the form's values, `cardSwitcherFrom` and
 * `cardSwitcher`, tell for each side whether a card is picked or its number typed. The rules,
 * sources, commission and documents all follow these switches, so a change to one of them has to
 * keep the others in step. `complete` may add the accepted terms to the document, and `send`
 * chooses its endpoint by whether they are there.
 */
import { getStampText } from '@/confirmation/documentStatusHelpers'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { findOffer } from '@/confirmation/offerTypeCodes'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { compareAmounts, parseAmount } from '@/core/money'
import { documentSteps } from '@/core/serverValues'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import type { ValidationRule } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { localize } from '@/i18n/localize'
import { hasTerms } from '@/payments/cardTransferProvider'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { expiryOf } from '@/products/favourite/favouriteProductHelpers'
import { needed, rulesOf } from '../bankDetails'
import { sourceNumber, targetNumber } from '../cardNumber'
import { sumRules } from '../transferRules'
import { documentOf, sensitiveDataOf, typedNumbers } from './cardTransfer'
import { paymentP2PSelectors, pickedCards } from './paymentP2PSelectors'
import { type PaymentP2PValues, paymentP2PActions, paymentP2PForm } from './paymentP2PSlice'
import { fromAddress, fromOperation, fromTemplate } from './paymentP2PStart'
import { pickSource } from './pickCard'
import { isForProvider } from './redirects'
import { withAcceptedTerms } from './terms/termsFlow'

/**
 * Plain payments are posted here. `send` appends `/terms/accept` for those with accepted terms.
 */
const path = 'v1/transfers/friend'

/**
 * These apply to a side whose card is picked. A side with a typed number gets the rules for a
 * whole number instead.
 */
const hiddenDigitsRules: readonly ValidationRule[] = [
  needed('payments/friend/missingDigitsEmpty'),
  { handler: validators.missingCardNumber, message: 'payments/friend/missingDigitsError' },
]

/**
 * The rule holds the other number as it was when the rules were built, so it has to be built from
 * the current values. With both numbers typed, both fields carry it.
 */
const differsFrom = (other: string | undefined): ValidationRule => ({
  handler: validators.notEqualTo,
  other,
  message: 'payments/friend/sourceNotEqualTargetCard',
})

/**
 * Flipping a switch replaces the whole rule list of its number field. The currency for the sum
 * comes from the picked source. While the source's number is typed there is no picked source, and
 * `sumRules` gets undefined.
 */
const getRules = (values: Partial<PaymentP2PValues>, state: RootState) =>
  rulesOf({
    payerEmail: [{ handler: validators.email, message: 'payments/p2p/wrongEmail' }],
    receiverEmail: [{ handler: validators.email }],
    expiry: [
      needed('payments/friend/cardExpirationEmpty'),
      { handler: validators.cardExpirationDate, message: 'payments/friend/cardExpirationInvalid' },
    ],
    csc: [needed('payments/friend/CVVEmpty'), { handler: validators.cvv, message: 'payments/friend/CVVInvalid' }],
    amount: sumRules(pickedCards(values, state).source?.currencyIsoCode, state),
    fromNumber: values.cardSwitcherFrom
      ? [
          ...sourceNumber.rules(values, 'payments/friend/sourceCardEmpty', 'payments/friend/sourceCardInvalid'),
          differsFrom(values.toNumber),
        ]
      : hiddenDigitsRules,
    toNumber: values.cardSwitcher
      ? [
          ...targetNumber.rules(values, 'payments/friend/receiverCardEmpty', 'payments/friend/receiverCardInvalid'),
          differsFrom(values.fromNumber),
        ]
      : hiddenDigitsRules,
  })

/** Picking the chosen card again would clear the digits that came with it. */
const setSource = (id: string) => void (paymentP2PForm.values().from !== id && pickSource(id))

function getSuccessText({ status }: ConfirmationResponse) {
  const { DECLINED, PROCESSED, INPROGRESS } = documentSteps
  // The status becomes part of a text key below, so only statuses named here may reach it. For any
  // other the result is undefined.
  const isTold = status === DECLINED || status === PROCESSED || status === INPROGRESS
  return isTold ? localize(`payments/confirmation/${status}`) : undefined
}

/** A transfer between cards of any banks, through the bank's provider. */
export const paymentP2P: PaymentPage<PaymentP2PValues> = {
  id: paymentPages.P2P_PAGE,
  form: paymentP2PForm,
  title: 'payments/p2p/header',
  actions: {
    ...paymentP2PActions,
    setData: paymentP2PActions.setData.secretly,
    setSource,
    // Goes through `setSource`, so a favourite that is already the chosen card leaves the typed
    // digits and the code alone.
    setFavouriteProduct: ({ from }) => setSource(from),
  },
  data: [
    dataIds.USER,
    dataIds.CONFIGS,
    dataIds.CARDS,
    dataIds.CURRENCIES,
    dataIds.TRUSTED_RECIPIENTS,
    dataIds.OFFERS,
    dataIds.BANKS,
  ],
  startedBy: { templateId: paymentPageTypes.TEMPLATE, paymentId: paymentPageTypes.PAYMENT },
  fromTemplate,
  fromOperation,
  fromAddress,
  // With a typed source number there is no card to choose from, hence the empty list.
  getSources: state => (paymentP2PForm.values(state).cardSwitcherFrom ? [] : paymentP2PSelectors.givers(state)),
  // The number of any card may be typed.
  getNeeded: () => undefined,
  sourceChoice: 'favourite',
  // `formOf` leaves the expiry out of the start values, so it is read from the source card here.
  // This has to come after filling, because the selector finds the card by the id in the form.
  onFilled() {
    paymentP2PActions.setFormValues.secretly({ expiry: expiryOf(paymentP2PSelectors.source(getState())) })
  },

  getRules,
  // The `||` binds tighter than the `?`, so a typed number or a picked card of another bank gives
  // the type. One of the bank's own cards as the target, or no target yet, gives undefined.
  getTrustedRecipientType: (values, state) =>
    values.cardSwitcher || pickedCards(values, state).target?.isForeignBank ? 'transferP2P' : undefined,
  getOffer: (_, state) => findOffer(selectData(dataIds.OFFERS)(state), 'transferP2PType'),

  path,
  commissionPath: 'v1/confirm/sensitive',
  withoutFee: true,
  docType: DocType.friend,
  errorText: 'payments/friend/paymentError',
  // Without a picked source no card can supply the currency, so roubles are set. The order
  // matters: spread after `documentOf`, this currency wins over one that is already there.
  getPaymentData: (values, state) => ({
    ...documentOf(values, state),
    ...(values.cardSwitcherFrom && { currencyIsoCode: rouble }),
    sensitiveData: sensitiveDataOf(values, state),
  }),
  // A template gets no `sensitiveData`. The typed source number is spread last and so wins over a
  // `fromNumber` from the parts before it.
  getTemplateData: (values, state) => ({
    ...documentOf(values, state),
    ...typedNumbers(values, state),
    ...(values.cardSwitcherFrom && { fromNumber: sourceNumber.digitsIn(values) }),
  }),
  getCommissionData(values, state) {
    const { source, target } = pickedCards(values, state)
    const { amount } = values
    // A commission is asked for only with two picked cards and an amount above zero. For "100"
    // both `amountFrom` and `amountTo` are "100".
    if (!source || !target || compareAmounts(parseAmount(amount), 0) <= 0) return undefined
    const { id: from, currencyIsoCode } = source
    return { amountFrom: amount, amountTo: amount, from, to: target.id, currencyIsoCode }
  },
  getCommission(state) {
    const { cardSwitcherFrom, cardSwitcher } = paymentP2PForm.values(state)
    // The state may still hold the commission of two picked cards after a switch is flipped, and
    // it wouldn't apply to a typed number.
    return cardSwitcherFrom || cardSwitcher ? undefined : state.payments.paymentP2P.commission
  },
  mayPay: isForProvider,
  // Resolves to undefined if the terms can't be fetched or the customer closes their window, so
  // the result has to be checked before it is sent.
  complete: async document => (hasTerms(getState()) ? withAcceptedTerms(document) : document),
  // `withAcceptedTerms` adds `intervaleTermsId`, and its presence alone selects the endpoint. The
  // `in` test needs an object and would throw on undefined.
  send: data => apiClient.post('intervaleTermsId' in data ? `${path}/terms/accept` : path, { data }),
  getConfirmation(values) {
    // Read once, outside the callback, so that later changes of the form, such as the code cleared
    // in `onSigned`, don't reach the payment being confirmed.
    const cardData = sensitiveDataOf(values, getState())
    return {
      sensitiveData: () => cardData,
      getSuccessText,
      getStampText,
      // A template stays open to be paid again, but without the code of its card.
      onSigned: () => paymentP2PActions.setFormValues({ csc: '' }),
      onCancel({ confirm } = {}) {
        // Only a confirmation of a commission has something to cancel on the server. A call
        // without arguments also ends here, since `confirm` is then undefined.
        if (confirm?.confirmType !== 'commission') return
        void confirmSteps.cancelCommission({ confirmToken: confirm.confirmToken })
      },
    }
  },
}
