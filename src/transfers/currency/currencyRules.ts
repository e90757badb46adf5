/*
 * Builds the validation rules of the currency transfer from the current form values and state. One
 * of two rule sets is taken by the mode, the intermediary's rules are added if its switch is on,
 * and the rules common to both modes come last. The same field can thus have different rules:
 * toNumber is an account number within the bank and an IBAN abroad.
 */
import type { RootState } from '@/core/store/state'
import type { FormMessage, Rule, ValidationRule } from '@/forms/validation/validate'
import * as validators from '@/forms/validation/validators'
import { descriptionRules, getMaxDescriptionLength } from '@/payments/vat/vat'
import { nameRules, needed, rulesOf } from '../bankDetails'
import { sumRules } from '../transferRules'
import { paymentCurrencySelectors } from './paymentCurrencySelectors'
import type { PaymentCurrencyValues } from './paymentCurrencySlice'

/**
 * The first line stands for six names, from bankSwift to mediaBankCity. Each name used with filled
 * needs two texts, one ending in Empty and one in Invalid.
 */
type Subject =
  | `${'bank' | 'mediaBank'}${'Swift' | 'CountryCode' | 'City'}`
  | 'bankAddress'
  | 'bankBick'
  | 'accountOwner'
  | 'receiverAccountIban'
  | 'corrAccount'

/**
 * The check for a missing value comes first, so an empty country code is reported as
 * bankCountryCodeEmpty and not as invalid.
 */
const filled = (subject: Subject, handler: Rule): readonly ValidationRule[] => [
  needed(`payments/currency/${subject}Empty`),
  { handler, message: `payments/currency/${subject}Invalid` },
]

/**
 * There is no needed rule, so the address may be left out, but one made of spaces alone gets the
 * message of notOnlySpaces.
 */
const optionalAddress = (message: FormMessage): readonly ValidationRule[] => [
  { handler: validators.latinAddress, message },
  { handler: validators.notOnlySpaces },
]

const inBank = {
  toName: nameRules('payments/currency/accountOwnerEmpty'),
  toNumber: [
    needed('payments/receiverAccountEmpty'),
    { handler: validators.accountNumber, message: 'payments/currency/accountInvalid' },
  ],
  toInn: [{ handler: validators.inn, message: 'payments/wrongInn' }],
  toBranchBic: filled('bankBick', validators.bic),
} as const

/**
 * The receiver's and the bank's country and city share their messages; only the field that shows
 * the message tells them apart.
 */
const abroad = {
  toName: filled('accountOwner', validators.latinName),
  toNumber: filled('receiverAccountIban', validators.iban),
  toCountryCode: filled('bankCountryCode', validators.countryCode),
  toPlace: filled('bankCity', validators.latinCity),
  toAddress: filled('bankAddress', validators.latinAddress),
  toBranchBic: filled('bankSwift', validators.swift),
  toBranchCountryCode: filled('bankCountryCode', validators.countryCode),
  toBranchPlace: filled('bankCity', validators.latinCity),
  toBranchAddress: optionalAddress('payments/currency/bankAddressInvalid'),
}

const intermediary = {
  mediaBankName: [needed('payments/currency/mediaBankEmpty')],
  mediaBankBIC: filled('mediaBankSwift', validators.swift),
  mediaBankCountryCode: filled('mediaBankCountryCode', validators.countryCode),
  mediaBankPlace: filled('mediaBankCity', validators.latinCity),
  mediaBankAddress: optionalAddress('payments/currency/mediaBankAddressInvalid'),
  toBranchCorAcc: filled('corrAccount', validators.iban),
}

/**
 * A handler of false switches its rule off: within the bank the purpose 'Подарок' passes, while
 * abroad it gives payments/descriptionNotLatin. The sum's rules depend on the source's currency,
 * which is why the state is needed besides the values.
 */
export const currencyRules = (values: Partial<PaymentCurrencyValues>, state: RootState) =>
  rulesOf({
    ...(values.internalPaymentSwitcher ? inBank : abroad),
    ...(values.mediaBankSwitcher && intermediary),
    toBranchName: [needed('payments/currency/bankNameEmpty')],
    amountFrom: sumRules(paymentCurrencySelectors.sourceCurrency(state), state),
    ground: [
      ...descriptionRules(getMaxDescriptionLength(undefined, {}, state)),
      { handler: !values.internalPaymentSwitcher && validators.noCyrillic, message: 'payments/descriptionNotLatin' },
    ],
  })
