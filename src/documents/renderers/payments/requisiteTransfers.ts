/*
 * Lays out the history rows of three kinds of transfer by requisites. The tables share two runs of
 * rows, the head with the payer and the block from the payer's bank to the fee and account, so a
 * row added to either run reaches the three of them. `controlPapers` also serves the currency
 * transfer and takes the name of the page whose uploads it shows.
 */
import { localizeText } from '@/i18n/translate'
import { historyFields } from '../../fields/historyFields'
import { documentRenderer } from '../documentRenderer'
import {
  accountAliases,
  changeRows,
  currencyControl,
  feeAndAccount,
  type Payment,
  type PaymentRow,
  payer,
  payerBank,
  paymentHead,
  schedule,
  source,
  sum,
} from './blocks'

const { attachments, attachmentsByPage, custom, description, docNumber, law5286, offer } = historyFields

const uip: PaymentRow = payment => custom(payment.uip, 'history/uip')

/** The files for the currency control: just uploaded on the page of the payment, or already at the bank. */
export const controlPapers = (pageName: string): readonly PaymentRow[] => [
  ({ exchangeAttachIds: ids }) => attachmentsByPage(pageName, ids, localizeText('payments/repatriationAttachments')),
  ({ exchangeAttachments: files }) => attachments(files, { name: 'payments/repatriationAttachments' }),
]

/**
 * `uip` stays out of this run because the private transfer does not list it, while the other two
 * place it right after.
 */
const beginning = [...paymentHead, docNumber, ...changeRows, payer]
const transfer = [payerBank, source, sum, ...feeAndAccount]

export const privateTransferRenderer = documentRenderer<Payment>({
  aliases: accountAliases,
  rows: [
    ...beginning,
    ...transfer,
    law5286,
    description,
    schedule,
    ...currencyControl,
    ...controlPapers('paymentPrivate'),
    offer,
  ],
})

/**
 * The receiver may come under `orgName`, which the alias turns into `receiverName`.
 */
export const legalTransferRenderer = documentRenderer<Payment>({
  aliases: { ...accountAliases, receiverName: ['receiverName', 'orgName'] },
  rows: [
    ...beginning,
    uip,
    ...transfer,
    description,
    schedule,
    ...currencyControl,
    ...controlPapers('paymentLegal'),
    offer,
  ],
})

/**
 * Without the currency control rows, a repatriation date in the document shows nothing here.
 */
export const individualTransferRenderer = documentRenderer<Payment>({
  aliases: accountAliases,
  rows: [...beginning, uip, ...transfer, description, schedule, offer],
})
