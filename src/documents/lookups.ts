import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import type { Attachment } from '@/forms/attachments/attachmentsSlice'
import type { ProductRecord } from '@/products/productRecords'
import type { OperationDocument } from './operationRecords'
import type { HistoryItem, HistoryItemId } from './rows'

type EnteredFields = Partial<Pick<OperationDocument, 'filledFields' | 'fieldValues'>>

const ownProducts = [
  selectData(dataIds.ACCOUNTS),
  selectData(dataIds.CARDS),
  selectData(dataIds.DEPOSITS),
  selectData(dataIds.CREDITS),
  selectData(dataIds.BROKERAGEACCOUNTS),
]

function findProduct(isWanted: (product: ProductRecord) => boolean): ProductRecord | undefined {
  const state = getState()
  for (const select of ownProducts) {
    const found = select(state).find(isWanted)
    if (found) return found
  }
  return undefined
}

/** Finds one of the customer's products of any kind. */
export const findProductById = (id: string | null | undefined): ProductRecord | undefined =>
  id ? findProduct(product => product.id === id) : undefined

/** Some requests name the account that they are about by its number only. */
export const findProductByNumber = (number: string | null | undefined): ProductRecord | undefined =>
  number ? findProduct(product => 'number' in product && product.number === number) : undefined

/** What the customer has entered first for a provider: the phone, the contract or the account that gets the money. */
export const firstEntered = ({ filledFields, fieldValues = [] }: EnteredFields): string | undefined =>
  (filledFields ?? fieldValues).find(({ valueLabel }) => valueLabel)?.valueLabel ?? undefined

/** Documents name a bank of the Faster Payments System by either of its ids. */
export const findByIdOrExtId = <Item extends { readonly id?: string; readonly extId?: string }>(
  id: string | null | undefined,
  list: readonly Item[] = [],
): Item | undefined => (id ? list.find(item => item.id === id || item.extId === id) : undefined)

export const getPageAttachments = (pageName: string): readonly Attachment[] =>
  getState().attachments.attachmentsMap[pageName] ?? []

/**
 * Finds the first row with a role and makes it visible. If there is none, it returns a hidden row, or nothing with
 * `noStub`.
 */
export function findItemByTag(rows: readonly HistoryItem[], tag: HistoryItemId): HistoryItem
export function findItemByTag(
  rows: readonly HistoryItem[],
  tag: HistoryItemId,
  noStub: boolean,
): HistoryItem | undefined
export function findItemByTag(
  rows: readonly HistoryItem[],
  tag: HistoryItemId,
  noStub = false,
): HistoryItem | undefined {
  const found = rows.find(({ tags }) => tags?.includes(tag))
  if (found) return { ...found, check: true }
  return noStub ? undefined : { id: tag, check: false }
}

/** Whether a phone number is Russian, which is formatted without its country code. @public */
export const isStartingWithSeven = (text: string | null | undefined): boolean => text?.startsWith('7') ?? false
