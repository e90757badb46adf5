import { handle } from '@/core/store/slice'
import { validateOneField } from '@/forms/validation/validate'
import { strictCardNumber } from '@/forms/validation/validators'
import { localizeText } from '@/i18n/translate'
import { trustedRecipientActions } from '@/payments/trustedRecipientActions'
import { setTrustedStatus, type TrustedRecipientStatus } from '@/payments/trustedRecipients'

import type { CardRecord } from '@/products/productRecords'
import { type CardNumberValues, targetNumber } from './cardNumber'

const records = { transferForeignCard: 'payments.paymentForeign', transferP2P: 'payments.paymentP2P' } as const
type CardKind = keyof typeof records

export interface TrustedCardState {
  /** The status of the number that is typed now. */
  readonly trustedRecipientStatus: TrustedRecipientStatus
}

for (const [kind, record] of Object.entries(records)) {
  handle(record, setTrustedStatus, (page, { docType, status = 'UNKNOWN' }) =>
    docType === kind && status !== page.trustedRecipientStatus ? { ...page, trustedRecipientStatus: status } : page,
  )
}

export const isWholeNumber = (digits: string | undefined): digits is string =>
  Boolean(digits) && validateOneField({ handler: strictCardNumber }, digits) === undefined

/** Asks whether the card belongs to a trusted recipient. An incomplete number has no status. */
export function checkTrust(docTypeOperation: CardKind, cardNumber: string | undefined) {
  trustedRecipientActions.forgetCard(docTypeOperation)
  if (isWholeNumber(cardNumber)) trustedRecipientActions.checkCard({ docTypeOperation, cardNumber }).catch(() => {})
}

/** What the window that adds a trusted recipient shows and sends for the typed card. */
export function trustedCardAddition(kind: CardKind, values: Partial<CardNumberValues<'to'>>) {
  const number = targetNumber.plainIn(values) ?? ''
  const label = localizeText('trustedRecipientAdd/form/field/number')
  return {
    requestData: { number, numberEncrypted: targetNumber.encryptedIn(values) },
    fieldsInfo: number ? [] : [{ id: 'numberMasked', label, value: values.toNumber }],
    params: { onSuccess: () => checkTrust(kind, number) },
  }
}

/** The same for a picked card of another bank, whose hidden digits the customer has typed. */
export function pickedCardAddition(kind: CardKind, card: CardRecord, number = '') {
  const label = localizeText('trustedRecipientAdd/form/field/toProductTitle')
  const value = localizeText('trustedRecipientAdd/form/field/toProductCardNumber', card.number ?? '')
  return {
    requestData: { number, productId: card.id },
    fieldsInfo: [{ id: 'toProductName', label, value }],
    params: { onSuccess: () => checkTrust(kind, number) },
  }
}
