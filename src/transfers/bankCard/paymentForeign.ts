/*
 * Describes the transfer by card number to the shared payment page: where its values come from,
 * which rules they must pass and what is sent. Templates, earlier operations, the address and the
 * card-to-card page all fill the number through targetNumber.filled, so it ends up plain or
 * encrypted in the same fields. On the way out documentOf builds one body for payment, template
 * and commission, and only the payment adds the id of the bank's check. Whether the holder's name
 * is shown on the page also helps decide whether it is sent.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { DocType } from '@/documents/documentTypes'
import { selectFormIsValid } from '@/forms/state/formSlice'
import { maxStringLength } from '@/forms/validation/validators'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { paymentPages, paymentPageTypes } from '@/payments/paymentPages'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { getMaxDescriptionLength } from '@/payments/vat/vat'
import { needed, rulesOf } from '../bankDetails'
import { targetNumber } from '../cardNumber'
import { paymentP2PActions, paymentP2PForm } from '../cardToCard/paymentP2PSlice'
import { idAmong, messageRules, sumRules, textsOf } from '../transferRules'
import { lookUpCard } from './cardCheck'
import { type PaymentForeignValues, paymentForeignActions, paymentForeignForm } from './paymentForeignSlice'

/**
 * Merges this transfer's settings into the shared Configs interface. The entry is optional, so
 * readers have to allow for its absence, as showsHolder does with `?.`.
 */
declare module '@/core/data/configs' {
  interface Configs {
    readonly foreignCardTransfer?: {
      /** The customer has to type the holder's name if the bank doesn't tell it. */
      readonly requiredNameField?: boolean
      readonly rubOnlyForAmount?: boolean
      readonly paymentPurposeEnable?: boolean
    }
  }
}

type Values = Partial<PaymentForeignValues>

const selectSettings = (state: RootState) => selectData(dataIds.CONFIGS)(state).foreignCardTransfer
const sources = sourcesThat('canForeignTransferFrom')
/**
 * Needs both the check id and a name. A name alone may have been typed by the customer, and the id
 * is dropped as soon as the number changes, so a name left from another card doesn't count as
 * known.
 */
const isHolderKnown = (values: Values, state: RootState) =>
  Boolean(state.payments.paymentForeign.checkDataId && values.fio)
/**
 * The length counts characters, not digits: "2200 1" has six with its space, but five digits. From
 * there on the name shows if the bank told it or if the settings require it; below six characters
 * it stays hidden in either case.
 */
const showsHolder = (values: Values, state: RootState) =>
  (values.toNumber ?? '').length >= 6 &&
  (isHolderKnown(values, state) || selectSettings(state)?.requiredNameField === true)
/**
 * Undefined while no source is chosen or the chosen id is not among the allowed sources. The
 * amount rules are built with that value too.
 */
const sourceCurrency = (state: RootState) =>
  sources(state).find(({ id }) => id === paymentForeignForm.values(state).from)?.currencyIsoCode

export const paymentForeignSelectors = {
  settings: selectSettings,
  sourceCurrency,
  isHolderKnown: (state: RootState) => isHolderKnown(paymentForeignForm.values(state), state),
  showsHolder: (state: RootState) => showsHolder(paymentForeignForm.values(state), state),
}

/**
 * Builds the body from the values and state it is given, without reading the store itself, so it
 * can serve payment, template and commission alike. The number goes out either encrypted or as
 * digits, not as both, and an empty amount becomes undefined.
 */
function documentOf(values: Values, state: RootState) {
  const { from, amount, description, fio } = values
  const toNumberEncrypted = targetNumber.encryptedIn(values)
  // The name is left out only when it is hidden and the card's bank is known. With no bin record,
  // or one without cardBank, it is sent even though hidden: an empty `fio` then still appears in
  // the body.
  const isNamed = showsHolder(values, state) || !state.payments.paymentForeign.binRecord?.cardBank
  return {
    from,
    ...(toNumberEncrypted ? { toNumberEncrypted } : { toNumber: targetNumber.digitsIn(values) }),
    amount: amount || undefined,
    description,
    ...(isNamed && { fio }),
  }
}

/** A transfer to another customer of the bank, by card number. */
export const paymentForeign: PaymentPage<PaymentForeignValues> = {
  id: paymentPages.FOREIGN_PAGE,
  form: paymentForeignForm,
  title: 'payments/foreign/header',
  actions: { ...paymentForeignActions, setData: paymentForeignActions.setData.secretly },
  data: [
    dataIds.USER,
    dataIds.CONFIGS,
    dataIds.ACCOUNTS,
    dataIds.CARDS,
    dataIds.DEPOSITS,
    dataIds.BINS,
    dataIds.CURRENCIES,
    dataIds.TRUSTED_RECIPIENTS,
    dataIds.BANKS,
  ],
  startedBy: {
    templateId: paymentPageTypes.TEMPLATE,
    paymentId: paymentPageTypes.PAYMENT,
    from: paymentPageTypes.SUBSTITUTION,
    to: paymentPageTypes.SUBSTITUTION,
  },
  // An empty `fio` falls back to `toName`, because `||` skips the empty string as well as
  // undefined. A template without a model is read as an empty one, and the source passes through
  // idAmong with the currently allowed sources.
  fromTemplate: ({ name, model = {} }, state) => ({
    form: {
      ...textsOf({ ...model, fio: model.fio || model.toName }, ['amount', 'description', 'fio']),
      ...targetNumber.filled(model.toNumber, model.toNumberEncrypted),
      from: idAmong(sources(state), model.from),
      templateName: name,
    },
  }),
  fromOperation: ({ fromId, toNumber, toNumberEncrypted, receiverName: fio, amount, description }, state) => ({
    form: {
      from: idAmong(sources(state), fromId),
      fio,
      amount,
      description,
      ...targetNumber.filled(toNumber, toNumberEncrypted),
    },
  }),
  // `to` wins over `toNumber`. With neither in the address, as in "?from=card-4417&amount=100",
  // filled gets undefined, and a number waiting on the card-to-card page can still be put in by
  // onFilled.
  fromAddress: ({ address: { from, to, toNumber, amount } }, state) => ({
    form: { from: idAmong(sources(state), from), amount, ...targetNumber.filled(to ?? toNumber) },
  }),
  // The bank is asked about the card again.
  onResumed: () => paymentForeignActions.clearData(),
  // Takes over the number left on the card-to-card page. Without one it returns early, so a number
  // from a template or an operation stays. The name is emptied because it belonged to the replaced
  // number, and the receiver is cleared last so that the next opening doesn't take the same number
  // again.
  onFilled() {
    const { receiver } = paymentP2PForm.values()
    if (!receiver) return
    paymentForeignActions.setFormValues.secretly({ ...targetNumber.filled(receiver), fio: '' })
    paymentP2PActions.setReceiver('')
  },
  getSources: sources,

  getRules: (values, state) =>
    rulesOf({
      toNumber: targetNumber.rules(
        values,
        'payments/foreign/receiverCardEmpty',
        'payments/foreign/receiverCardInvalid',
      ),
      fio: [
        needed('payments/foreign/receiverLastnameEmpty'),
        { handler: maxStringLength, max: 100, message: ['payments/maxLength', 100] },
      ],
      amount: sumRules(sourceCurrency(state), state),
      description: messageRules(getMaxDescriptionLength(undefined, {}, state)),
    }),
  getTrustedRecipientType: () => 'transferForeignCard',
  // The page asks only about a changed number, but the picked one may equal the one before.
  onSetTrustedRecipient: () => void lookUpCard(),

  path: 'v1/transfers/foreignCard',
  unpriced: ['fio'],
  docType: DocType.foreign,
  errorText: 'payments/foreign/paymentError',
  // The check id is read from the state at the moment of sending and is null when the present
  // number has no check.
  getPaymentData: (values, state) => ({
    ...documentOf(values, state),
    checkDataId: state.payments.paymentForeign.checkDataId,
  }),
  getTemplateData: documentOf,
  // Undefined until there is an amount and the whole form is valid, so no commission body is built
  // from half-typed values.
  getCommissionData: (values, state) =>
    values.amount && selectFormIsValid(state, paymentForeignForm.name) ? documentOf(values, state) : undefined,
  getCommission: ({ payments }) => payments.paymentForeign.commission,
}
