/*
 * Adapts the shared history components to accounts by passing the product's id and the accounts'
 * own texts for empty lists.
 */
import { ProductServiceHistory } from '@/history/product/ProductServiceHistory'
import { ProductTransactions } from '@/history/product/ProductTransactions'
import type { ProductProps } from '@/productPages/productKinds'

/**
 * Transactions need the entity type besides the id; the service history takes the id alone.
 */
export const AccountTransactions = ({ product: { id, entityType } }: ProductProps) => (
  <ProductTransactions
    productId={id}
    productType={entityType}
    emptyText="accounts/noOperations"
    modalPrevPage="transactions"
  />
)

export const AccountServiceHistory = ({ product: { id } }: ProductProps) => (
  <ProductServiceHistory id={id} emptyText="accounts/noServiceOperations" />
)
