/*
 * Shows the operations list under a filter declared once, when the module loads, with the history
 * header beside it.
 */
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { declareListFilter } from '../filter/useListFilter'
import { HistoryHeader } from './HistoryHeader'
import { OperationsList } from './OperationsList'

const filter = declareListFilter<OperationsFilterValues>('OperationsPage')

export const OperationsPage = () => <OperationsList declared={filter} beside={<HistoryHeader />} />
