/*
 * Adapts the shared lists of transactions and service operations to a deposit, each with its own
 * text for an empty list. DepositModal loads both from here when their pages are needed.
 */
import { ProductServiceHistory } from '@/history/product/ProductServiceHistory'
import { ProductTransactions } from '@/history/product/ProductTransactions'
import type { ProductProps } from '@/productPages/productKinds'

export const DepositTransactions = ({ product: { id, entityType } }: ProductProps) => (
  <ProductTransactions
    productId={id}
    productType={entityType}
    emptyText="deposits/noOperations"
    modalPrevPage="transactions"
  />
)

export const DepositServiceHistory = ({ product: { id } }: ProductProps) => (
  <ProductServiceHistory id={id} emptyText="deposits/noServiceOperations" />
)
