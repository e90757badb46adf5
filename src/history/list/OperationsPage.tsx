import { declareForm } from '@/forms/state/declareForm'
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { HistoryHeader } from './HistoryHeader'
import { OperationsList } from './OperationsList'

const form = declareForm<OperationsFilterValues>('OperationsPage')

export const OperationsPage = () => <OperationsList form={form} beside={<HistoryHeader />} />
