import { declareForm } from '@/forms/state/declareForm'
import type { Direction, Period } from '../filter/operationsFilter'

export interface StatementValues extends Period {
  readonly product: string
  /** Kept when the product changes, but it only applies if the product has a mini statement. */
  readonly isMini: boolean
  readonly operationType: readonly Direction[]
}

/** What the customer asks for. The page that shows the statement keeps to its directions. */
export const statementForm = declareForm<StatementValues>('TransactionsPage', { keeps: 'visit' })
