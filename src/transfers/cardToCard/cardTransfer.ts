/*
 * Splits the filled form into a document that may be stored and the card data that must be kept
 * apart from it. Both parts resolve the picked cards from the same values and state. A number goes
 * out either encrypted in the document or as digits in the sensitive data, not as both.
 */
import type { RootState } from '@/core/store/state'
import { digitsOf } from '@/i18n/masks/normaliser'
import type { CardRecord } from '@/products/productRecords'
import { sourceNumber, targetNumber } from '../cardNumber'
import { pickedCards } from './paymentP2PSelectors'
import type { PaymentP2PValues } from './paymentP2PSlice'

type Values = Partial<PaymentP2PValues>

/** Whether the customer has to type the hidden digits of a picked card. */
export const lacksSourceDigits = (card: CardRecord | undefined) => card?.hasNumber === false
/**
 * Unlike the source, a target needs no digits if the form holds the encrypted form of this same
 * card's number.
 */
export const lacksTargetDigits = (card: CardRecord | undefined, values: Values) =>
  card?.hasNumber === false && !targetNumber.encryptedFor(card.number, values)

/** The typed digits of each number that has to be sent. */
export function typedNumbers(values: Values, state: RootState) {
  // For a picked card the result is only the typed middle part, and for a typed card the whole
  // number. Callers that need a full number go through sensitiveDataOf.
  const { source, target } = pickedCards(values, state)
  const from = (values.cardSwitcherFrom || lacksSourceDigits(source)) && sourceNumber.plainIn(values)
  const to = (values.cardSwitcher || lacksTargetDigits(target, values)) && targetNumber.plainIn(values)
  // Turns both false, for a number that needn't be typed, and an empty text into undefined.
  return { fromNumber: from || undefined, toNumber: to || undefined }
}

/**
 * Puts the digits in place of the run of stars: 553691******2208 and 123450 give 5536911234502208.
 * Without a picked card the digits already are the whole number, and without digits the result is
 * empty even if there is a card.
 */
const completed = (card: CardRecord | undefined, digits: string | undefined) =>
  card && digits ? card.number?.replace(/\*+/, digits) : digits

/** The card data, which must not get into the state or a log. */
export function sensitiveDataOf(values: Values, state: RootState) {
  const { source, target } = pickedCards(values, state)
  const { fromNumber, toNumber } = typedNumbers(values, state)
  return {
    expiry: digitsOf(values.expiry),
    csc: values.csc,
    fromNumber: completed(source, fromNumber),
    toNumber: completed(target, toNumber),
  }
}

/** The transfer without its card data. */
export function documentOf(values: Values, state: RootState) {
  const { source, target } = pickedCards(values, state)
  // An empty sum is left out of the document instead of being sent as an empty text. The same
  // value serves for both sides.
  const amount = values.amount || undefined
  return {
    from: source?.id,
    to: target?.id,
    amount,
    amountFrom: amount,
    amountTo: amount,
    payerCardHolderName: values.payerCardHolderName || undefined,
    payerEmail: values.payerEmail || undefined,
    receiverEmail: values.receiverEmail || undefined,
    fromNumberEncrypted: values.cardSwitcherFrom ? sourceNumber.encryptedIn(values) : undefined,
    toNumberEncrypted: targetNumber.encryptedFor(values.cardSwitcher ? values.toNumber : target?.number, values),
  }
}
