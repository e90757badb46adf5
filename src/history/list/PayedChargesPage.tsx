/*
 * Shows the operations list narrowed to bill payments. The narrowing is described twice, as
 * conditions on the type and as a predicate on a single operation, so a change to one has to be
 * matched in the other.
 */
import { useSelector } from '@/core/store/hooks'
import { paysCharge } from '@/documents/operationTypes'
import { anyOf, is } from '../filter/conditions'
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { declareListFilter } from '../filter/useListFilter'
import { historySelectors } from '../historySelectors'
import { OperationsList } from './OperationsList'

const filter = declareListFilter<OperationsFilterValues>('PayedChargesPage')

/** Invoices are paid as "SERVICE", taxes and fines as "BUDGET", housing bills to a company or a person. */
const billTypes = ['SERVICE', 'BUDGET', 'LEGAL', 'INDIVIDUAL']

const paidBills = {
  conditions: anyOf(billTypes.map(type => is('type', type))),
  holds: paysCharge,
}

export function PayedChargesPage() {
  const types = useSelector(historySelectors.typesSelector)
  // BUDGET_FPS is not among the types in the conditions, so it has to be let through separately to
  // be offered.
  const offered = types.filter(({ id }) => billTypes.includes(id) || id === 'BUDGET_FPS')
  return <OperationsList declared={filter} part={paidBills} types={offered} />
}
