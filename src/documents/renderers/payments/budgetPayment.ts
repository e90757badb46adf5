/*
 * Builds the rows of a payment to the budget, with one list for ordinary payments, payments
 * through the Faster Payments System and payments made for another person. Aliases bring the
 * differing field names together, then the wrappers fps and forOther drop the rows whose flag is
 * not set. Most rows come from the shared payment blocks and history fields, while the date, the
 * fee and the tax period are worked out here. The state of the store is read while a row is being
 * built, so the rows follow the configs of that moment.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { isZero } from '@/core/money'
import { getState } from '@/core/store/store'
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { discountText } from '../../fields/discountText'
import { historyFields } from '../../fields/historyFields'
import { fpsOfferHelpers } from '../../offer/fpsOfferHelpers'
import { getOperationFpsStatusName } from '../../operationStatus'
import { periodicChangeFields } from '../../periodic/periodicRows'
import { documentRenderer } from '../documentRenderer'
import {
  changeRows,
  docMoment,
  type Payment,
  type PaymentRow,
  payerBank,
  receiver,
  schedule,
  source,
  sum,
  targetBank,
  targetNumber,
} from './blocks'

/**
 * payForOther is the row builder here, but payments have a flag of the same name. The rows
 * therefore read the flag through the payment or rename it to isForOther.
 */
const {
  agreement,
  client,
  clientInn,
  clientKpp,
  commission,
  commissionDetails,
  custom,
  description,
  docDate,
  docNumber,
  logoFPS,
  noteFromBank,
  offer,
  operationType,
  payForOther,
} = historyFields

const selectConfigs = selectData(dataIds.CONFIGS)

/** Shows a row only for payments through the Faster Payments System. */
const fps =
  (row: PaymentRow): PaymentRow =>
  payment =>
    payment.fpsPayment && row(payment)

/** Shows a row only for payments made for another person. */
const forOther =
  (row: PaymentRow): PaymentRow =>
  payment =>
    payment.payForOther && row(payment)

/**
 * The row with the time is used only for payments through the Faster Payments System; others show
 * the plain date even if their value has a time.
 */
const moment: PaymentRow = payment => {
  // A date such as 2026-03-05 has exactly 10 characters, so a longer value like 2026-03-05T12:30
  // is taken to carry a time. An empty date fails the check and goes to the plain row.
  const hasTime = payment.fpsPayment && payment.docDate && payment.docDate.length > 10
  return hasTime ? docMoment(payment, { name: 'transactions/mini/transactionDate' }) : docDate(payment)
}

/**
 * Replaces the shared fee row of the payment blocks, because here a zero fee may be told in words.
 */
const fee: PaymentRow = payment => {
  const { amount, minAmount, maxAmount } = payment.commission ?? {}
  // One amount other than zero is enough to make the payment not free: with a minimum of 10 the
  // usual value stays, even if the amount itself is 0.
  const isFree = [amount, minAmount, maxAmount].every(isZero)
  // Only an explicit false hides the zero. Where the setting is absent, the fee is shown in the
  // usual way.
  const hidesZero = selectConfigs(getState()).commissionConfig?.showZeroCommission === false
  // An undefined value leaves the formatting to the commission field, and forceDisplay keeps the
  // row even without a fee.
  return commission(payment, {
    value: isFree && hidesZero ? localize('history/noBudetCommission') : undefined,
    forceDisplay: true,
  })
}

/** "МС.03.2024" */
const taxPeriod = ({ field107Param1 = '', field107Param2, field107Param3 }: Payment): string =>
  [field107Param1, field107Param2 && `.${field107Param2}`, field107Param3 && `.${field107Param3}`].join('')

/**
 * taxRows and the tax period read only the names on the left, so a renderer that uses them needs
 * these aliases for records that come with the tax names. The three parts of the period are mapped
 * one by one and joined with dots later.
 */
export const taxAliases = {
  field101: ['field101', 'taxStatus'],
  field104: ['field104', 'taxCBC'],
  field105: ['field105', 'taxOKATO'],
  field106: ['field106', 'taxReason'],
  field107Param1: ['field107Param1', 'taxPeriodParam1'],
  field107Param2: ['field107Param2', 'taxPeriodParam2'],
  field107Param3: ['field107Param3', 'taxPeriodParam3'],
  field108: ['field108', 'taxDocNum'],
  field109: ['field109', 'taxDocDate'],
} as const

/** The fields 101 to 108 of a payment order. */
export const taxRows: readonly PaymentRow[] = [
  ({ field101 }) => custom(field101, 'history/taxStatus'),
  ({ field104 }) => custom(field104, 'history/cbc'),
  ({ field105 }) => custom(field105, 'history/oktmo'),
  ({ field106 }) => custom(field106, 'history/reason'),
  payment => custom(taxPeriod(payment), 'history/taxPeriod'),
  ({ field108 }) => custom(field108, 'history/taxDocNum'),
]

/**
 * The payer's place depends on the flag. For the customer's own payment it stands before the
 * payer's bank, and name wins over payer. For another person's payment that row is skipped, a
 * client row with name or fromClient comes earlier, and the payer follows the source product
 * together with INN and KPP. The closing payForOther row is left out for payments through the
 * Faster Payments System.
 */
export const budgetPaymentRenderer = documentRenderer<Payment>({
  aliases: {
    fromId: ['fromId', 'from'],
    amountFrom: ['amountFrom', 'amount'],
    docDate: ['docDateTime', 'docDate', 'date'],
    toBranchBic: ['toBranchBic', 'toBic'],
    kpp: ['kpp', 'field102'],
    receiverName: ['receiverName', 'toName'],
    toNumber: ['toNumber', 'toAccount'],
    ...taxAliases,
  },
  rows: [
    fps(logoFPS),
    periodicChangeFields.paymentName,
    noteFromBank,
    operationType,
    moment,
    docNumber,
    fps(({ fpsStatus }) =>
      custom(getOperationFpsStatusName(fpsStatus?.toLowerCase(), selectConfigs(getState())), 'history/type/fpsStatus'),
    ),
    forOther(({ name, fromClient }) => client({ name: name || fromClient })),
    ...changeRows,
    ({ payForOther: isForOther, name, payer }) =>
      !isForOther && client(name ? { name } : { payer }, { name: 'history/payer' }),
    payerBank,
    payment => source(payment, { isFps: payment.fpsPayment }),
    forOther(payment => client(payment, { name: 'history/payer', isFps: payment.fpsPayment })),
    forOther(clientInn),
    forOther(clientKpp),
    payment => {
      const { fpsPayment, discountType, discountSize, discountDate } = payment
      // The discount text accompanies the sum only in payments through the Faster Payments System;
      // for others the falsy flag itself is passed on, so there is no description.
      return sum(payment, { description: fpsPayment && discountText(discountType, discountSize, discountDate) })
    },
    fee,
    commissionDetails,
    ({ uip }) => custom(uip, 'history/uin'),
    ({ gisUip }) => custom(gisUip, 'history/upno'),
    ({ billDate }) => custom(date(billDate), 'payments/budget/billDate'),
    receiver,
    ({ totalAmount, fromCurrencyIsoCode: currencyIso }) =>
      custom(getFormattedAmount(totalAmount, { currencyIso }), 'taxes/detailFields/accrualAmount'),
    targetNumber,
    targetBank,
    ...taxRows,
    ({ field109 }) => custom(field109, 'history/taxDocDate'),
    description,
    ({ legalAct }) => custom(legalAct, 'payments/budget/legalAct'),
    ({ fpsAgreement, agreementOffer }) =>
      fpsAgreement &&
      agreement({
        text: fpsOfferHelpers.getOfferModifiedLabel(agreementOffer),
        isHtml: true,
      }),
    payment => payment.fpsAgreement && source(payment, { name: 'payments/budget/AccountReceivingTransfers' }),
    forOther(
      payment =>
        !payment.fpsPayment &&
        payForOther({ ...payment, payerInn: payment.inn, payerKpp: payment.field102 }, { name: 'history/payForOther' }),
    ),
    schedule,
    offer,
    ({ awId }) => custom(awId, 'history/paySystemOperationId'),
  ],
})
