import { localizeText } from '@/i18n/translate'
import { historyFields } from '../../fields/historyFields'
import { type Aliases, documentRenderer } from '../documentRenderer'
import {
  changeRows,
  currencyControl,
  fee,
  type Payment,
  type PaymentRow,
  payer,
  payerBank,
  paymentAliases,
  paymentHead,
  receiver,
  schedule,
  source,
  sum,
  targetBank,
  targetNumber,
} from './blocks'

const { attachments, attachmentsByPage, commissionDetails, custom, description, docNumber, law5286, offer } =
  historyFields

const aliases: Aliases<Payment> = {
  ...paymentAliases,
  toBranchBic: ['toBranchBic', 'bic'],
  receiverName: ['receiverName', 'fio'],
  toNumber: ['toNumber', 'account'],
}

const uip: PaymentRow = payment => custom(payment.uip, 'history/uip')

/** The papers for the currency control: those just uploaded on the page of the payment, or those that the bank has. */
export const controlPapers = (pageName: string): readonly PaymentRow[] => [
  ({ exchangeAttachIds: ids }) => attachmentsByPage(pageName, ids, localizeText('payments/repatriationAttachments')),
  ({ exchangeAttachments: files }) => attachments(files, { name: 'payments/repatriationAttachments' }),
]

const beginning = [...paymentHead, docNumber, ...changeRows, payer]
const transfer = [payerBank, source, sum, fee, commissionDetails, receiver, targetNumber, targetBank]

export const privateTransferRenderer = documentRenderer<Payment>({
  aliases,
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

export const legalTransferRenderer = documentRenderer<Payment>({
  aliases: { ...aliases, receiverName: ['receiverName', 'orgName'] },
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

export const individualTransferRenderer = documentRenderer<Payment>({
  aliases,
  rows: [...beginning, uip, ...transfer, description, schedule, offer],
})
