import { folded } from '@/core/utils/search/search'
import type { OperationDocument } from '@/documents/operationRecords'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { AccountRecord, CardRecord } from '@/products/productRecords'
import { operationText } from '../descriptions/describeOperation'
import { customSumOf } from '../items/operationSum'
import { type RowContext, rowWords } from '../items/rowWords'

interface SearchContext extends RowContext {
  /** If `accounts` and `cards` are given, an operation of an account is also found by the cards of that account. */
  readonly accounts?: readonly AccountRecord[] | undefined
  readonly cards?: readonly CardRecord[] | undefined
}

/** "12.50" finds "12,50". */
const searchable = (text: string) => folded(text).replaceAll('.', ',')

function cardsOfAccounts(
  { fromAccountId, toAccountId }: OperationDocument,
  { accounts = [], cards = [] }: SearchContext,
) {
  const ids = new Set(
    accounts
      .filter(({ id }) => id === fromAccountId || id === toAccountId)
      .flatMap(({ cards = [] }) => cards.map(({ id }) => id)),
  )
  return cards
    .filter(({ id }) => ids.has(id))
    .map(({ number, name, cardType }) => [number, name, cardType?.cardTypeName])
}

/** The text that is searched: what the row of an operation shows, and more fields of the operation. */
function textOf(operation: OperationDocument, context: SearchContext): string {
  const { merchantName, receiverName, recipientName, fromName, payerOrReceiver, description, mcc } = operation
  const { title, note } = rowWords(operation, context)
  const { amount, currencyIso = null } = customSumOf(operation)
  const words = [
    operationText(operation, { productList: context.products, ignoreSpaces: true }),
    getFormattedAmount(amount, { currencyIso, separateThousands: false }),
    merchantName,
    mcc,
    title,
    note,
    receiverName,
    recipientName,
    fromName,
    payerOrReceiver,
    description,
    ...cardsOfAccounts(operation, context).flat(),
  ]
  return searchable(words.filter(Boolean).join(' '))
}

/** Small enough not to slow down scrolling and typing. */
const preparedAtOnce = 10

/** Finds operations that contain every word of a query. Their texts are made once, not for each typed letter. */
export function createOperationSearch(context: SearchContext) {
  const texts = new WeakMap<OperationDocument, string>()
  const indexed = (operation: OperationDocument) => {
    const text = texts.get(operation) ?? textOf(operation, context)
    texts.set(operation, text)
    return text
  }
  return {
    /** Makes the texts of a few more operations ahead of a search. Returns whether some are left. */
    prepareSome(operations: readonly OperationDocument[]): boolean {
      const missing = operations.filter(operation => !texts.has(operation))
      missing.slice(0, preparedAtOnce).forEach(indexed)
      return missing.length > preparedAtOnce
    },
    matcher(query: string): (operation: OperationDocument) => boolean {
      const words = searchable(query).split(/\s+/).filter(Boolean)
      return operation => words.every(word => indexed(operation).includes(word))
    },
  }
}
