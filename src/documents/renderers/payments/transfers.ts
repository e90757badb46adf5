/*
 * Lays out the history rows of transfers between own products, to cards and to a phone number. The
 * tables share the head and differ in how they name the target and the sum. The table for own
 * products turns on `isConversion`: with two currencies the debited sum gets its own name, and the
 * credited sum and the rate can join it. `isConversion`, `rate` and `toCardOrAccount` are also
 * used by the table in `wuTransfer`.
 */
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { currencyRate } from '@/i18n/money/amounts'
import { phone } from '@/i18n/numbers/phones'
import { historyFields } from '../../fields/historyFields'
import { HistoryItemId } from '../../rows'
import { type Aliases, documentRenderer } from '../documentRenderer'
import {
  changeRows,
  fee,
  type Payment,
  type PaymentRow,
  paymentAliases,
  paymentHead,
  receiver,
  schedule,
  source,
  sum,
  targetNumber,
  targetProduct,
} from './blocks'

const { amount, client, commissionDetails, custom, description, offer, product } = historyFields

const beginning = [...paymentHead, ...changeRows]

/**
 * A missing type counts as an account.
 */
export const toCardOrAccount = ({ toType }: Payment): TextKey =>
  toType === 'card' ? 'history/toCard' : 'history/toAccount'

/**
 * The credited sum may come under two names; `arrivingSum` reads it as `amountTo`.
 */
const ownAliases: Aliases<Payment> = {
  ...paymentAliases,
  toId: ['toId', 'to'],
  amountTo: ['amountTo', 'toSum'],
}

/**
 * A missing target currency is no conversion. A missing source currency with USD as the target is
 * one, because undefined differs from USD.
 */
export const isConversion = ({ fromCurrencyIsoCode: from, toCurrencyIsoCode: to }: Payment): boolean =>
  Boolean(to) && to !== from

/**
 * An explicit `doPeriodically` decides, even when it is false and a period is set; `periodType`
 * counts when the flag is null or undefined.
 */
const isRepeated = ({ doPeriodically, periodType }: Payment): boolean => doPeriodically ?? Boolean(periodType)

/** The sum that arrives after a conversion. For a periodic transfer it is not known yet. */
const arrivingSum: PaymentRow = payment => {
  const { amountTo, toCurrencyIsoCode: iso } = payment
  // Without a target currency there is nothing to compare, so `amountTo` is passed on as it is.
  // With one, it takes two currencies and a transfer that is not repeated: RUR to USD gives the
  // sum, RUR to RUR does not.
  const isKnown = iso === undefined || (isConversion(payment) && !isRepeated(payment))
  return isKnown && amount({ amount: amountTo, iso }, { name: 'history/amountTo' })
}

/** "92,40 ₽ = 1,00 $" */
export const rate: PaymentRow = payment => {
  const { status, fromRate, toRate, fromCurrencyIsoCode, toCurrencyIsoCode } = payment
  // The order of the checks matters. Equal currencies have no rate at all, and a planned or
  // repeated transfer must get the text about the bank's rate before missing rates could hide the
  // row.
  if (!isConversion(payment)) return false
  if (status === 'planned' || isRepeated(payment)) return custom(localize('history/rateFromBank'), 'history/rate')
  if (!fromRate || !toRate) return false
  // Each side is formatted in its own currency, so 92.4 in RUR and 1 in USD become the two halves
  // of the line.
  const sides = [currencyRate(fromRate, fromCurrencyIsoCode), currencyRate(toRate, toCurrencyIsoCode)]
  return custom(sides.join(' = '), 'history/rate')
}

export const ownTransferRenderer = documentRenderer<Payment>({
  aliases: ownAliases,
  rows: [
    ...beginning,
    source,
    payment => sum(payment, isConversion(payment) ? { name: 'history/amountFrom' } : {}),
    arrivingSum,
    fee,
    commissionDetails,
    payment => targetProduct(payment, { name: toCardOrAccount(payment) }),
    rate,
    description,
    schedule,
    offer,
  ],
})

/**
 * The target is taken for a card when the document gives no type, and the sum is marked as not
 * changeable.
 */
export const cardTransferRenderer = documentRenderer<Payment>({
  aliases: ownAliases,
  rows: [
    ...beginning,
    client,
    payment => source(payment, { tags: [] }),
    payment => sum(payment, { isChangeable: false }),
    fee,
    commissionDetails,
    payment => targetProduct({ ...payment, toType: payment.toType || 'card' }, { name: 'history/toCard' }),
    schedule,
    offer,
  ],
})

/**
 * The receiver may come under `fio`. `toCardType` may be missing, and then the card goes to
 * `product` without an icon.
 */
export const foreignCardTransferRenderer = documentRenderer<Payment>({
  aliases: { ...paymentAliases, receiverName: ['receiverName', 'fio'] },
  rows: [
    ...beginning,
    client,
    source,
    payment => sum(payment, { isChangeable: false }),
    fee,
    commissionDetails,
    receiver,
    ({ toNumber: number, toType: type, toCardBin: bin, toCardType, docType: transferType }) =>
      product(
        { number, type, bin, transferType, cardIcon: toCardType?.cardTypeImgUrl },
        { id: HistoryItemId.TARGET, tags: [HistoryItemId.TARGET_PRODUCT], name: 'history/toCard' },
      ),
    description,
    schedule,
  ],
})

/**
 * The description is shown under the label of a message, in place of the common description row.
 */
export const phoneTransferRenderer = documentRenderer<Payment>({
  aliases: { ...paymentAliases, receiverName: ['receiverName', 'toName'] },
  rows: [
    ...beginning,
    client,
    source,
    sum,
    fee,
    commissionDetails,
    receiver,
    ({ phoneNumber }) => custom(phone(phoneNumber), 'history/phoneNumber', undefined, [HistoryItemId.PHONE_NUMBER]),
    payment => targetNumber(payment, { id: HistoryItemId.TARGET, name: toCardOrAccount(payment) }),
    ({ description: message }) => custom(message, 'history/message'),
    schedule,
  ],
})
