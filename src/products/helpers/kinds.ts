/*
 * Tells products apart by their `entityType`. The guards narrow a record to one kind, and a small
 * table gives four kinds their words for routes and style classes. A missing product or kind is
 * fine throughout: the guards answer false, and the lookups fall back to an empty string,
 * undefined or "unknown".
 */
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import type { AccountRecord, CardRecord, CreditRecord, DepositRecord, ProductRecord } from '../productRecords'

type MaybeProduct = ProductRecord | null | undefined

/** @public */
export const getProductType = (product: MaybeProduct): EntityType | '' => product?.entityType ?? ''

export const isCard = (product: MaybeProduct): product is CardRecord => product?.entityType === entityTypes.CARD
export const isAccount = (product: MaybeProduct): product is AccountRecord =>
  product?.entityType === entityTypes.ACCOUNT
export const isCredit = (product: MaybeProduct): product is CreditRecord => product?.entityType === entityTypes.CREDIT
export const isDeposit = (product: MaybeProduct): product is DepositRecord =>
  product?.entityType === entityTypes.DEPOSIT

/**
 * A card without `isDebet` counts as a credit card too. The result is a plain boolean, so callers
 * get no narrowing to `CardRecord`.
 */
export const isCreditCard = (product: MaybeProduct): boolean => isCard(product) && !product.isDebet

const words = {
  [entityTypes.ACCOUNT]: { url: 'accounts', item: 'account' },
  [entityTypes.CARD]: { url: 'cards', item: 'card' },
  [entityTypes.DEPOSIT]: { url: 'deposits', item: 'deposit' },
  [entityTypes.CREDIT]: { url: 'credits', item: 'credit' },
} as const
type Listed = keyof typeof words
/**
 * `Object.hasOwn` keeps inherited names such as "toString" from passing as kinds.
 */
const isListed = (kind: string | undefined): kind is Listed => kind !== undefined && Object.hasOwn(words, kind)

/** The route of the list that contains a product. */
export const getProductUrl = (product: MaybeProduct) =>
  isListed(product?.entityType) ? words[product.entityType].url : undefined

/** The kind of a product in the names of style classes. */
export const getItemTypeByEntity = (kind: string | undefined) => (isListed(kind) ? words[kind].item : 'unknown')
