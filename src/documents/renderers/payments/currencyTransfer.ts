/*
 * Lays out the history rows of a transfer in a foreign currency, from the head of the document
 * down to the papers for the currency control. Shared row functions come from `blocks`, and
 * `controlPapers` supplies the file rows under the page name 'paymentCurrency'. What differs here
 * is the fee: `feeText` words it, and a further row tells which product or side pays it.
 */
import { isZero } from '@/core/money'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { tariffsOf } from '../../commission/commissionTextHelper'
import { historyFields } from '../../fields/historyFields'
import { periodicChangeFields } from '../../periodic/periodicRows'
import { HistoryItemId } from '../../rows'
import { documentRenderer } from '../documentRenderer'
import {
  changeRows,
  currencyControl,
  type Payment,
  type PaymentRow,
  payer,
  payerBank,
  paymentAliases,
  receiver,
  schedule,
  source,
  sum,
  targetBank,
} from './blocks'
import { controlPapers } from './requisiteTransfers'

const {
  branch,
  clientDocument,
  commission,
  commissionDetails,
  description,
  docDate,
  docNumber,
  noteFromBank,
  offer,
  operationType,
  product,
} = historyFields

/**
 * Gives undefined when there is no fee or it is zero; the table asks for the row with
 * `forceDisplay` even then, so the two belong together. `currency` wins over `currencyIsoCode`,
 * and the link text is chosen when there are tariffs to link to.
 */
export function feeText({ commission: terms }: Payment) {
  if (!terms || isZero(terms.amount)) return undefined
  const text = getFormattedAmount(terms.amount, { currencyIso: terms.currency || terms.currencyIsoCode })
  const tariffs = tariffsOf(terms)
  return tariffs
    ? localize.xml('history/commissionCurrencyLink', text, tariffs)
    : localize('history/commissionCurrency', text)
}

/** The product that pays the fee. With "BEN" the receiver pays it. */
const feeSource: PaymentRow = payment =>
  product(
    {
      id: payment.chargesFromId,
      number: payment.chargesFromNumber,
      type: payment.chargesFromType,
      iso: payment.chargesFromCurrencyIsoCode,
    },
    {
      name: 'history/commissionFrom',
      value: payment.chargesType === 'BEN' ? localize('payments/currency/fromReceiverAccount') : undefined,
    },
  )

/**
 * The shared aliases are spread first, so an entry below replaces a shared one of the same name.
 * The correspondent account needs different branch codes: '1' and '2' show it, '1' and '1' leave
 * it out, and so do two missing codes.
 */
export const currencyTransferRenderer = documentRenderer<Payment>({
  aliases: {
    ...paymentAliases,
    receiverName: ['receiverName', 'toName'],
    chargesFromId: ['chargesFromId', 'chargesFrom'],
    description: ['description', 'ground'],
    mediaBankBic: ['mediaBankBic', 'mediaBankBIC'],
  },
  rows: [
    periodicChangeFields.paymentName,
    operationType,
    docDate,
    docNumber,
    ...changeRows,
    payer,
    clientDocument,
    payerBank,
    source,
    sum,
    payment => commission(payment, { value: feeText(payment), forceDisplay: true }),
    commissionDetails,
    feeSource,
    receiver,
    ({ toNumber: number, toType: type, toCurrencyIsoCode: iso }) =>
      product({ number, type, iso }, { tags: [HistoryItemId.TARGET_PRODUCT], name: 'history/toAccount' }),
    targetBank,
    ({ mediaBankName: name, mediaBankBic: bic }) => branch({ name, bic }, { name: 'history/mediaBank' }),
    ({ fromBranchBic, toBranchBic, toBranchCorAcc: number }) =>
      fromBranchBic !== toBranchBic && product({ number }, { name: 'history/mediaBankCorrAccount' }),
    description,
    schedule,
    noteFromBank,
    offer,
    ...currencyControl,
    ...controlPapers('paymentCurrency'),
  ],
})
