import { declareForm } from '@/forms/state/declareForm'
import type { OperationsFilterValues } from '../filter/operationsFilter'
import { OperationsList } from './OperationsList'

const form = declareForm<OperationsFilterValues>('PayedChargesPage')

export const PayedChargesPage = () => <OperationsList form={form} />
