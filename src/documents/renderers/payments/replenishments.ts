import { historyFields } from '../../fields/historyFields'
import { type Aliases, documentRenderer } from '../documentRenderer'
import {
  fee,
  type Payment,
  type PaymentRow,
  payer,
  payerBank,
  paymentAliases,
  receiver,
  source,
  sum,
  targetBank,
  targetNumber,
  targetProduct,
} from './blocks'

const { client, clientDocument, commissionDetails, description, docDate, docNumber, noteFromBank, operationType } =
  historyFields

const aliases: Aliases<Payment> = {
  ...paymentAliases,
  toId: ['toId', 'to'],
  toBranchBic: ['toBranchBic', 'bic'],
  receiverName: ['receiverName', 'fio'],
  toNumber: ['toNumber', 'account'],
}

const beginning: readonly PaymentRow[] = [operationType, docDate, docNumber]

/** Only a payment on its own can be changed, never its schedule. */
const isChangeable = ({ isCurrentData = false }: Payment) => isCurrentData

export const cardToAccountRenderer = documentRenderer<Payment>({
  aliases,
  rows: [
    ...beginning,
    payer,
    clientDocument,
    payerBank,
    source,
    payment => sum(payment, { id: undefined, isChangeable: isChangeable(payment) }),
    fee,
    commissionDetails,
    receiver,
    targetNumber,
    targetBank,
    description,
    noteFromBank,
  ],
})

export const brokerageTransferRenderer = documentRenderer<Payment>({
  aliases,
  rows: [
    ...beginning,
    payment => client(payment, { name: 'brokerageTransfer/history/payer' }),
    clientDocument,
    payerBank,
    source,
    payment => sum(payment, { isChangeable: isChangeable(payment) }),
    receiver,
    payment => targetProduct(payment, { name: 'brokerageTransfer/history/toAccount' }),
    targetBank,
    description,
    noteFromBank,
  ],
})
