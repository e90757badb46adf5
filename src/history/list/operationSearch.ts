import { folded } from '@/core/utils/search/search'
import type { OperationDocument } from '@/documents/operationRecords'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { AccountRecord, CardRecord } from '@/products/productRecords'
import { operationText } from '../descriptions/describeOperation'
import { customSumOf } from '../items/operationSum'
import { type RowContext, rowWords } from '../items/rowWords'

interface SearchContext extends RowContext {
  /** With them an operation of an account is also found by the cards of that account. */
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

/** All that can be found of an operation: what its row says, and what stands behind it. */
function textOf(operation: OperationDocument, context: SearchContext): string {
  const { merchantName, receiverName, recipientName, fromName, payerOrReceiver, description, mcc } = operation
  const { title, note } = rowWords(operation, context)
  const { amount, currencyIso = null } = customSumOf(operation)
  const words = [
    operationText(operation, { productList: context.products, ignoreSpaces: true }),
    getFormattedAmount(amount, { currencyIso, separateThousands: false }),
    ...[merchantName, mcc, title, note, receiverName, recipientName, fromName, payerOrReceiver, description],
    ...cardsOfAccounts(operation, context).flat(),
  ]
  return searchable(words.filter(Boolean).join(' '))
}

/** So few that nobody who scrolls or types meanwhile feels it. */
const preparedAtOnce = 10

/** Finds operations that hold every word of a query. Their texts are made once, not with each letter. */
export function createOperationSearch(context: SearchContext) {
  const texts = new WeakMap<OperationDocument, string>()
  const indexed = (operation: OperationDocument) => {
    const text = texts.get(operation) ?? textOf(operation, context)
    texts.set(operation, text)
    return text
  }
  return {
    /** Prepares a few more operations before anybody asks for them. Tells whether some are left. */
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
