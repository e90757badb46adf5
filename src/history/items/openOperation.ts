import { entityTypes } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { navigation } from '@/platform/navigation'
import { historyActions } from '../historyActions'

/** What a tap on the row of an operation does. */
export interface RowTap {
  /** Is called in place of opening the operation's window. */
  readonly onClick?: ((id: string | undefined) => void) | undefined
  readonly modalPrevPage?: string | undefined
}

/** Opens an operation; a request for money that the customer has not answered yet opens its own page. */
export function openOperation(operation: Partial<OperationDocument>, { onClick, modalPrevPage }: RowTap) {
  const { id, type, status } = operation
  if (onClick) onClick(id)
  else if (id && type === 'FPS_ME2MEPULL_DEBIT' && status === 'waiting_for_user_accept') {
    navigation.move(`/paymentMe2MePullDebit?paymentId=${encodeURIComponent(id)}`)
  } else {
    const { fullHeader } = getState().header
    historyActions.openOperationModalDetails({
      id,
      entityType: type === 'BROKERTRANSFER' ? entityTypes.BROKERAGEACCOUNTS_OPERATIONS : entityTypes.OPERATION,
      ...(!id && { item: operation }),
      ...(modalPrevPage && { modalPrevPage }),
      ...(fullHeader && { initialToY: fullHeader.getBoundingClientRect().height }),
    })
  }
}
