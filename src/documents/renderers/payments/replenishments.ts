/*
 * Lays out the history rows of two ways to top up an account: from a card, and to a brokerage
 * account. Both tables open with the same three rows and mark the sum as changeable by
 * `isCurrentData`, where a missing flag counts as false. The brokerage table has its own names for
 * payer and target, and lists the target product and bank itself instead of the shared fee and
 * account rows.
 */
import { historyFields } from '../../fields/historyFields'
import { documentRenderer } from '../documentRenderer'
import {
  accountAliases,
  feeAndAccount,
  type Payment,
  type PaymentRow,
  payer,
  payerBank,
  receiver,
  source,
  sum,
  targetBank,
  targetProduct,
} from './blocks'

const { client, clientDocument, description, docDate, docNumber, noteFromBank, operationType } = historyFields

const beginning: readonly PaymentRow[] = [operationType, docDate, docNumber]

/** Only a single payment can be changed here, not its schedule. */
const isChangeable = ({ isCurrentData = false }: Payment) => isCurrentData

export const cardToAccountRenderer = documentRenderer<Payment>({
  aliases: accountAliases,
  rows: [
    ...beginning,
    payer,
    clientDocument,
    payerBank,
    source,
    payment => sum(payment, { id: undefined, isChangeable: isChangeable(payment) }),
    ...feeAndAccount,
    description,
    noteFromBank,
  ],
})

/**
 * Here `toId` may also come under the name `to`.
 */
export const brokerageTransferRenderer = documentRenderer<Payment>({
  aliases: { ...accountAliases, toId: ['toId', 'to'] },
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
