import type { ChosenCard } from '../mainFields'
import type { OrderKind } from '../orderKinds'

/** The props of the blocks of an order. */
export interface OrderProps {
  readonly kind: OrderKind
  readonly card: ChosenCard
}
