/*
 * Lays out the history rows of an early repayment and of a plain payment towards a credit. Both
 * renderers hold a list of row functions; a function gets the payment and returns a row, or false
 * when the document lacks the fields for it. Three of these functions are exported because the
 * table in `wuTransfer` lists them too, so a change to them shows in both places.
 */
import { earlyRepayment } from '@/core/serverValues'
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { historyFields } from '../../fields/historyFields'
import { periodicChangeFields } from '../../periodic/periodicRows'
import { HistoryItemId } from '../../rows'
import { documentRenderer } from '../documentRenderer'
import {
  changeRows,
  docMoment,
  type Payment,
  type PaymentRow,
  payer,
  paymentAliases,
  schedule,
  source,
  sum,
} from './blocks'

const { client, commission, commissionDetails, custom, noteFromBank, offer, operationType, product } = historyFields

const { FULL, REDUCETIME, GET_IN_BANK } = earlyRepayment

const contract: PaymentRow = ({ contractNumber }) =>
  custom(contractNumber, 'history/creditContract', undefined, [HistoryItemId.CONTRACT_NUMBER])

/**
 * FULL has its own text and any other filled type counts as partial, so 'PART' reads as a partial
 * early repayment.
 */
export const repaymentType: PaymentRow = ({ repaymentType: type }) =>
  Boolean(type) &&
  custom(
    localize(type === FULL ? 'earlyRepayment/fullRepayment' : 'earlyRepayment/partlyRepayment'),
    'history/repaymentType',
  )

/** What an early repayment reduces: the payments, or their number. */
export const reduced: PaymentRow = ({ afterRepaymentType, reduceType }) => {
  const kinds = [afterRepaymentType, reduceType]
  if (!kinds.some(Boolean)) return false
  // Either field may name the reduction, and REDUCETIME in one of them is enough. Any other filled
  // value reads as smaller payments.
  const key = kinds.includes(REDUCETIME) ? 'earlyRepayment/reduceTime' : 'earlyRepayment/reducePayment'
  return custom(localize(key), 'history/reduceType')
}

/**
 * Collecting the schedule at the bank needs no address. Any other way needs an e-mail as well, so
 * 'EMAIL' without an address gives no row.
 */
export const newSchedule: PaymentRow = ({ provideScheduleType: way, email }) => {
  if (way === GET_IN_BANK) return custom(localize('earlyRepayment/getInBank'), 'history/scheduleType')
  return Boolean(way && email) && custom(localize('earlyRepayment/getInMail', email), 'history/scheduleType')
}

export const earlyRepaymentRenderer = documentRenderer<Payment>({
  aliases: paymentAliases,
  rows: [
    periodicChangeFields.paymentName,
    noteFromBank,
    operationType,
    ({ repaymentDate }) => custom(date(repaymentDate), 'history/repaymentDate'),
    docMoment,
    ...changeRows,
    payer,
    contract,
    repaymentType,
    source,
    sum,
    commission,
    commissionDetails,
    ({ receivePTSPlace }) => custom(receivePTSPlace, 'history/receivePTSPlace'),
    reduced,
    newSchedule,
    schedule,
    offer,
  ],
})

export const creditPaymentRenderer = documentRenderer<Payment>({
  aliases: paymentAliases,
  rows: [
    noteFromBank,
    operationType,
    docMoment,
    client,
    contract,
    source,
    payment => sum(payment, { isChangeable: false }),
    ({ toNumber: number }) =>
      product({ number, type: 'account' }, { tags: [HistoryItemId.TARGET_PRODUCT], name: 'history/repaymentAccount' }),
  ],
})
