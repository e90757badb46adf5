import { addAmounts, isZero, subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'

type Operation = Partial<OperationDocument>

/** By how much an operation has changed the balances, by the ids of the products. */
export function movementsOf(operation: Operation): ReadonlyMap<string, string> {
  const { status, amount, amountProduct, toSum, commissionAmount, fromId, toId, chargesFromId } = operation
  if (status !== 'processed' && status !== 'processed_hold') return new Map()
  const parts = [
    [fromId, subtractAmounts(0, amountProduct ?? amount)],
    [chargesFromId ?? fromId ?? toId, subtractAmounts(0, commissionAmount)],
    [toId, toSum ?? amount],
  ] as const
  const movements = new Map<string, string>()
  for (const [id, by] of parts) if (id) movements.set(id, addAmounts(movements.get(id), by))
  return new Map([...movements].filter(([, by]) => !isZero(by)))
}

const extDocTypes: Readonly<Record<string, string>> = {
  [DocType.account]: 'TransferCardAccount',
  [DocType.card2Account]: 'TransferCardAccount',
  [DocType.transferBrokerageReplenish]: 'TransferCardAccount',
  [DocType.creditPayment]: 'TransferCardAccount',
  [DocType.earlyPayment]: 'TransferCardAccount',
  [DocType.private]: 'TransferRu',
  [DocType.individual]: 'TransferRu',
  [DocType.legal]: 'TransferRu',
  [DocType.budget]: 'TransferRu',
  [DocType.friend]: 'P2P',
  [DocType.foreign]: 'P2P',
}

/** The type in the bank's books. By it the client tells spending from transfers between the customer's own products. */
export const extDocTypeOf = ({ extDocType, type = DocType.external }: Operation): string =>
  extDocType ?? extDocTypes[type] ?? type
