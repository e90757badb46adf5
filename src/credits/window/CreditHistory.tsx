/*
 * Adapts the shared history lists to a credit: both take its id, the transactions also its entity
 * type, and each has its own text for an empty list.
 */
import { ProductServiceHistory } from '@/history/product/ProductServiceHistory'
import { ProductTransactions } from '@/history/product/ProductTransactions'
import type { ProductProps } from '@/productPages/productKinds'

export const CreditTransactions = ({ product: { id, entityType } }: ProductProps) => (
  <ProductTransactions
    productId={id}
    productType={entityType}
    emptyText="credits/noOperations"
    modalPrevPage="transactions"
  />
)

export const CreditServiceHistory = ({ product: { id } }: ProductProps) => (
  <ProductServiceHistory id={id} emptyText="credits/noServiceOperations" />
)
