import { documentConfirmHelpers } from '@/confirmation/documentConfirmHelpers'
import type { Configs } from '@/core/data/configs'
import { getAutoPaymentStatusModifier, getAutoPaymentStatusName } from '@/documents/autoPaymentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { getOperationStatus, getOperationStatusClass } from '@/documents/operationStatus'

interface RowStatus {
  /** The modifier of its style. */
  readonly mark: string
  readonly text: string
}

/** The status in the row of an operation. What the customer still has to do comes first. */
export function rowStatusOf(operation: Partial<OperationDocument>, configs?: Configs): RowStatus {
  const { getConfirmAction, getOperationStatusClass: markOf, getOperationStatus: textOf } = documentConfirmHelpers
  const action = getConfirmAction(operation)
  if (action) return { mark: markOf(action), text: textOf(action) }
  const { autoPaymentState: state } = operation
  if (state) return { mark: getAutoPaymentStatusModifier(state), text: getAutoPaymentStatusName(state) }
  return { mark: getOperationStatusClass(operation), text: getOperationStatus(operation, configs) }
}
