/*
 * Compares what is typed in a payment form with the saved recipients of the same document type.
 * Numbers are gathered first, one check for each filled field without an error, and each must
 * equal a stored `inn` or `number`. A name or BIC, if there is one, must then match a saved
 * recipient too.
 */
import { getStringValue } from '@/core/utils/values'
import type { FormErrors, FormValues } from '@/forms/state/formSlice'
import { digitsOf } from '@/i18n/masks/normaliser'
import { type PaymentPageId, paymentPages } from '../paymentPages'
import type { TrustedRecipient } from '../trustedRecipients'

interface TypedRecipient {
  readonly formValues: FormValues
  readonly errors: FormErrors
  readonly pageId: PaymentPageId
  readonly docType: TrustedRecipient['docTypeOperation']
  /** On the budget's form `inn` is the payer's; on the currency form `toNumber` is an account. */
  readonly flag?: 'budget' | 'currency'
  /** The number of the card that `to` names. */
  readonly cardNumber?: string
  readonly trustedRecipients: readonly TrustedRecipient[]
}

/** Whether the recipient in the form is already a trusted one. */
export function isTrusted({
  formValues,
  errors,
  pageId,
  docType,
  flag,
  cardNumber,
  trustedRecipients,
}: TypedRecipient): boolean {
  const known = trustedRecipients.filter(({ docTypeOperation }) => docTypeOperation === docType)
  const text = (field: string) => getStringValue(formValues[field])
  const plain = (field: string) => text(field).replaceAll('.', '')
  // A check without `is` compares with `number`. `error` is given where the error is kept under
  // another key than the value. The phone loses its prefix: "+7 (900) 123-45-67" gives 9001234567.
  const checks = [
    { field: 'toInn', is: 'inn', value: text('toInn') },
    flag !== 'budget' && { field: 'inn', error: 'toInn', is: 'inn', value: text('inn') },
    flag !== 'currency' && { field: 'toNumberEncrypted', error: 'toNumber', value: text('toNumberEncrypted') },
    { field: 'phoneNumber', value: digitsOf(text('phoneNumber')).slice(-10) },
    { field: 'account', value: plain('account') },
    { field: 'toAccount', value: plain('toAccount') },
    flag === 'currency' && text('toNumber').length >= 23 && { field: 'toNumber', value: plain('toNumber') },
    { field: 'to', value: cardNumber },
  ]
    .filter(check => check !== false)
    .filter(({ field, error = field }) => text(field) && !errors[error])
  const numbersMatch = checks.every(({ is, value }) =>
    known.some(one => (is === 'inn' ? one.inn : one.number) === value),
  )

  const names = pageId === paymentPages.FOREIGN_PAGE ? [] : ['fio', 'name', 'orgName', 'toName']
  const name = names.map(text).find(Boolean) ?? ''
  const bic = text('bic') || text('toBic')
  // `every` is true for an empty list, so without the test of the length an empty form would count
  // as trusted.
  if (!name && !bic) return checks.length > 0 && numbersMatch
  // A missing part counts as empty, so a name typed without a BIC matches only a recipient saved
  // without one.
  return numbersMatch && known.some(one => (one.name ?? '') === name && (one.bic ?? '') === bic)
}
