import type { ChosenCard } from '../mainFields'
import type { OrderKind } from '../orderKinds'

/** What the blocks of an order are given. */
export interface OrderProps {
  readonly kind: OrderKind
  readonly card: ChosenCard
}
