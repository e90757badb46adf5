/*
 * Draws a card's operations and its service history by handing the card's id to the shared product
 * views, each with its own text for an empty list.
 */
import { ProductServiceHistory } from '@/history/product/ProductServiceHistory'
import { ProductTransactions } from '@/history/product/ProductTransactions'
import type { CardProps } from '../cardProps'

export const CardTransactions = ({ product: { id, entityType } }: CardProps) => (
  <ProductTransactions
    productId={id}
    productType={entityType}
    emptyText="cards/noOperations"
    modalPrevPage="transactions"
  />
)

export const CardServiceHistory = ({ product: { id } }: CardProps) => (
  <ProductServiceHistory id={id} emptyText="cards/noServiceOperations" />
)
