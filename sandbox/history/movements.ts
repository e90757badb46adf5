import { addAmounts, isZero, subtractAmounts } from '@/core/money'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'

export interface Held {
  /** The accounts that held the money of its cards at the time, by the ids of the cards. */
  readonly holders?: Readonly<Record<string, string>>
}

type Operation = Partial<OperationDocument> & Held

/** By how much an operation has changed the balances, by the ids of the products that hold the money. */
export function movementsOf(operation: Operation): ReadonlyMap<string, string> {
  const { status, amount, amountProduct, toSum, commissionAmount, fromId, toId, chargesFromId, holders } = operation
  if (status !== 'processed' && status !== 'processed_hold') return new Map()
  const parts = [
    [fromId, subtractAmounts(0, amountProduct ?? amount)],
    [chargesFromId ?? fromId ?? toId, subtractAmounts(0, commissionAmount)],
    [toId, toSum ?? amount],
  ] as const
  const movements = new Map<string, string>()
  for (const [id, by] of parts) {
    const holder = id && (holders?.[id] ?? id)
    if (holder) movements.set(holder, addAmounts(movements.get(holder), by))
  }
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
