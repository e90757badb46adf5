import { findProductById, firstEntered } from '@/documents/lookups'
import type { OperationDocument } from '@/documents/operationRecords'
import { type ConfirmationItem, HistoryItemId, isNamed } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { groupedNumber, shortCardNumber } from '@/i18n/numbers/productNumbers'
import { getProductTitle } from '@/products/helpers/productTexts'
import type { ProductRecord } from '@/products/productRecords'
import { InfoPad } from '@/ui/details/InfoPad'

/** "МИР •• 4417" */
const nameOf = (product: ProductRecord) =>
  [getProductTitle(product), shortCardNumber(product)].filter(Boolean).join(' ')

/** What is told beside the source and the target. All else about the document is folded. */
const furtherRows: readonly ((row: ConfirmationItem) => boolean)[] = [
  row => isNamed(row, 'history/amountTo'),
  row => row.id === HistoryItemId.COMMISSION,
  row => isNamed(row, 'history/docDate') || isNamed(row, 'transactions/mini/transactionDate'),
]

interface MoneyMovementProps {
  readonly operation: Partial<OperationDocument>
  /** All rows of the document. */
  readonly details: readonly ConfirmationItem[]
}

/** Where a payment comes from and goes to, what it has cost, and when it was made. */
export function MoneyMovement({ operation, details }: MoneyMovementProps) {
  const {
    fromId,
    fromNumber,
    fromType,
    toId,
    toNumber,
    toType,
    toBranchName,
    phoneNumber,
    receiverName,
    recipientName,
  } = operation
  const product = findProductById(fromId)
  // A card of another bank is none of the customer's products.
  const source = product ? nameOf(product) : fromNumber && groupedNumber(fromNumber, fromType)
  const target = findProductById(toId)
  const entered = phoneNumber ? phone(phoneNumber) : firstEntered(operation)
  const number = toNumber ? groupedNumber(toNumber, toType) : entered
  const name = receiverName ?? recipientName
  const receiver = target ? nameOf(target) : (name ?? number)
  if (!source && !receiver) return null
  return (
    <section className="ryx-signed">
      <ul>
        {source && <InfoPad item={{ name: <Text k="history/operationInfo/source" />, value: source }} />}
        {receiver && (
          <InfoPad
            item={{
              name: <Text k="history/operationInfo/sourceTo" />,
              value: receiver,
              description: target ? undefined : [name && number, toBranchName].filter(Boolean).join(', '),
            }}
          />
        )}
        {furtherRows.map((isWanted, place) => {
          const row = details.find(isWanted)
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no id
          return row && <InfoPad key={place} item={{ name: row.header, value: row.info }} />
        })}
      </ul>
    </section>
  )
}
