/*
 * Lays out the history rows of a payment for a service, made by hand or automatically.
 * `getHistoryItems` first lifts the automatic payment's own fields to the top level, then hands
 * the merged data to one table for both cases. Two wrappers decide row by row: `automatic` asks
 * for `autoPayment` to be there, and `paid` drops the sum and the fee when the document is a
 * request to terminate.
 */
import { historyFields } from '../../fields/historyFields'
import { filledFieldItems } from '../../fields/listRows'
import { pick } from '../../periodic/periodicDocuments'
import { autoPaymentFields, periodicChangeFields } from '../../periodic/periodicRows'
import { HistoryItemId } from '../../rows'
import { documentRenderer, type HistoryItemRenderer } from '../documentRenderer'
import {
  changeRows,
  docMoment,
  fee,
  type Payment,
  type PaymentRow,
  paymentAliases,
  schedule,
  source,
  sum,
} from './blocks'

const { amount, client, commissionDetails, custom, noteFromBank, offer, operationType, receiverName, state } =
  historyFields

/** Shows a row only for automatic payments, which the bank makes when money runs out or a bill comes. */
const automatic =
  (row: PaymentRow): PaymentRow =>
  payment =>
    payment.autoPayment && row(payment)

/** Leaves a row out if the document switches an automatic payment off, since nothing is paid then. */
const paid =
  (row: PaymentRow): PaymentRow =>
  payment =>
    payment.autoPaymentRequestType !== 'TERMINATE' && row(payment)

/**
 * The bank's note has two places, and `autoPayment` picks one: near the top for an automatic
 * payment, at the end for a plain one. The threshold and the limit take their currency from the
 * source of the payment.
 */
const table = documentRenderer<Payment>({
  aliases: { ...paymentAliases, offer: ['offerta', 'offer'] },
  rows: [
    payment => periodicChangeFields.paymentName(payment, payment.autoPayment && 'autoPayment/history/paymentName'),
    automatic(({ autoPayment }) => autoPaymentFields.state(autoPayment)),
    automatic(noteFromBank),
    operationType,
    ({ paySystemOperationId }) => custom(paySystemOperationId, 'history/paySystemOperationId'),
    docMoment,
    ...changeRows,
    client,
    ({ serviceName }) => custom(serviceName, 'history/serviceName', undefined, [HistoryItemId.SERVICE_NAME]),
    payment => source(payment, { tags: [] }),
    paid(sum),
    paid(fee),
    paid(commissionDetails),
    offer,
    payment => receiverName(payment, { id: HistoryItemId.TARGET, tags: [HistoryItemId.TARGET] }),
    filledFieldItems,
    schedule,
    automatic(payment => state(payment)),
    automatic(({ autoThresholdAmount, fromCurrencyIsoCode: iso }) =>
      amount({ amount: autoThresholdAmount, iso }, { name: 'autoPayment/threshold' }),
    ),
    automatic(({ autoLimit, fromCurrencyIsoCode: iso }) =>
      amount({ amount: autoLimit, iso }, { name: 'autoPayment/limit/monthly' }),
    ),
    payment => !payment.autoPayment && noteFromBank(payment),
  ],
})

/**
 * A field left out of this list is read from the payment itself by the rows that take the payment,
 * even if `autoPayment` has one of that name.
 */
const ownFields = [
  'amount',
  'autoLimit',
  'autoThresholdAmount',
  'fromId',
  'fromNumber',
  'fromType',
  'paymentName',
] as const

/** The name, the source and the sum of an automatic payment are in `autoPayment`. */
export const servicePaymentRenderer: HistoryItemRenderer<Payment> = {
  // The picked fields are spread last to win over the payment's own, so a `fromId` of 'gone'
  // replaces 'own'. `autoPayment` itself stays in the data, since the wrappers test it.
  getHistoryItems: ({ data, configs }) =>
    table.getHistoryItems({ data: { ...data, ...pick(data.autoPayment ?? {}, ownFields) }, configs }),
}
