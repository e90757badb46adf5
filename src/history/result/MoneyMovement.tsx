import { findProductById, firstEntered } from '@/documents/lookups'
import type { OperationDocument } from '@/documents/operationRecords'
import { type ConfirmationItem, HistoryItemId, isNamed } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import { phone } from '@/i18n/numbers/phones'
import { groupedNumber } from '@/i18n/numbers/productNumbers'
import { titleWithNumber } from '@/products/helpers/productTexts'
import { InfoPad } from '@/ui/details/InfoPad'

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
    creditId,
    toNumber,
    toType,
    toBranchName,
    phoneNumber,
    receiverName,
    recipientName,
  } = operation
  const product = findProductById(fromId)
  // A card of another bank is none of the customer's products.
  const source = product ? titleWithNumber(product) : fromNumber && groupedNumber(fromNumber, fromType)
  // What repays a credit goes to an account of the bank, which is none of the customer's products.
  const target = findProductById(toId) ?? findProductById(creditId)
  const entered = phoneNumber ? phone(phoneNumber) : firstEntered(operation)
  const number = toNumber ? groupedNumber(toNumber, toType) : entered
  const name = receiverName ?? recipientName
  const receiver = target ? titleWithNumber(target) : (name ?? number)
  if (!source && !receiver) return null
  return (
    <section className="ryx-signed ryx-result__movement">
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
