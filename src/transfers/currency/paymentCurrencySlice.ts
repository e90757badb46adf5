import { command } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import { maskAccountNumber } from '@/i18n/masks/products'
import type { LoanValues } from '@/payments/currencyControl/loanFields'
import { cameWith } from '@/payments/page/cameWith'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { recipientEvents } from '@/payments/transferCommonActions'
import { transfersState } from '../startingState'
import { textsOf } from '../transferRules'

/** The fields of the receiver's bank and of the intermediary, which are alike. */
export const bankFields = {
  receiver: {
    name: 'toBranchName',
    bic: 'toBranchBic',
    countryCode: 'toBranchCountryCode',
    place: 'toBranchPlace',
    address: 'toBranchAddress',
  },
  intermediary: {
    name: 'mediaBankName',
    bic: 'mediaBankBIC',
    countryCode: 'mediaBankCountryCode',
    place: 'mediaBankPlace',
    address: 'mediaBankAddress',
  },
} as const
export type BankRole = keyof typeof bankFields

/** The fields about the receiver and the bank that only a transfer abroad has. */
export const abroadFields = [
  'toCountryCode',
  'toPlace',
  'toAddress',
  'toBranchCountryCode',
  'toBranchPlace',
  'toBranchAddress',
] as const
export const intermediaryFields = [...Object.values(bankFields.intermediary), 'toBranchCorAcc'] as const
const receiverFields = ['toName', 'toNumber', 'toInn', 'toBranchName', 'toBranchBic', ...abroadFields] as const

export const textFields = [
  ...receiverFields,
  ...intermediaryFields,
  ...(['from', 'chargesType', 'chargesFrom', 'amountFrom', 'ground', 'exchangeRepatriationDate'] as const),
] as const

export interface PaymentCurrencyValues
  extends PaymentValues,
    LoanValues,
    Readonly<Record<(typeof textFields)[number], string>> {
  /** The receiver's account is at the bank itself. */
  readonly internalPaymentSwitcher: boolean
  /** The money goes by way of an intermediary. */
  readonly mediaBankSwitcher: boolean
  readonly offerSwitcher: boolean
}

type BankDetails = { readonly [Part in keyof (typeof bankFields)[BankRole]]?: string | undefined }

/** The fields that follow from a bank's code; without a bank they are empty. */
export function bankValues(
  role: BankRole,
  { name = '', countryCode = '', place = '', address = '' }: BankDetails = {},
) {
  const fields = bankFields[role]
  return { [fields.name]: name, [fields.countryCode]: countryCode, [fields.place]: place, [fields.address]: address }
}

const id = paymentPages.CURRENCY_PAGE
const prefix = 'PAYMENT_CURRENCY.'

export const paymentCurrencyForm = declareForm<PaymentCurrencyValues>('PaymentCurrencyPage', { keeps: 'draft' })

export const paymentCurrencyActions = {
  ...paymentPageActions({
    id,
    prefix,
    record: 'paymentCurrency',
    emptyRecord: transfersState.payments.paymentCurrency,
    form: paymentCurrencyForm,
    initialValues: {
      ...textsOf({}, textFields),
      templateName: '',
      internalPaymentSwitcher: false,
      mediaBankSwitcher: false,
    },
  }),
  /** Also names the receiver's bank, if there is only one to choose. */
  setInternalPaymentSwitcher: command<BankDetails & { readonly value: boolean }>(
    `${prefix}SET_INTERNAL_PAYMENT_SWITCHER`,
  ),
}

const form = paymentCurrencyForm
const noIntermediary = textsOf({}, intermediaryFields)

form.handle(paymentCurrencyActions.setInternalPaymentSwitcher, (_, { value, name = '', bic = '' }) => ({
  ...textsOf({}, receiverFields),
  ...noIntermediary,
  from: '',
  toBranchName: name,
  toBranchBic: bic,
  // The only branch was found by no account, so it stays with any.
  typed: { toBranchBic: bic },
  internalPaymentSwitcher: value,
  mediaBankSwitcher: false,
  // Each mode has its own terms to accept.
  offerSwitcher: false,
}))
// Fields that were emptied for the customer show no errors yet.
form.handleRecord(paymentCurrencyActions.setInternalPaymentSwitcher, record => ({ ...record, fields: {} }))
form.handleChange('mediaBankSwitcher', () => noIntermediary)
form.handleChange('chargesType', ({ chargesType }) => (chargesType === 'OUR' ? {} : { chargesFrom: '' }))

/** Who the receiver is, whatever their account. */
export const ownerFields = ['toName', 'toInn', 'toCountryCode', 'toPlace', 'toAddress'] as const

const companions = {
  toNumber: [...ownerFields, 'toBranchBic'],
  toBranchBic: ['toBranchName', 'toBranchCountryCode', 'toBranchPlace', 'toBranchAddress'],
  mediaBankBIC: ['mediaBankName', 'mediaBankCountryCode', 'mediaBankPlace', 'mediaBankAddress'],
} as const
const { replaced } = cameWith(form, companions, ['toBranchName', 'mediaBankName'])
form.handle(recipientEvents.setTrustedRecipient, (values, { pageId, recipient }) => {
  const { name: toName = '', number = '', inn: toInn = '', bic: toBranchBic = '' } = recipient
  const toNumber = values.internalPaymentSwitcher ? maskAccountNumber(number) : number
  return pageId === id ? replaced(values, 'toNumber', { toNumber, toName, toInn, toBranchBic }) : {}
})
