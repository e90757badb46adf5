import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { takesPayments } from '@/products/helpers/creditTerms'
import { openProductWindow } from '@/products/openProductWindow'

/** Returns the action that pays towards the same credit again, if the credit still takes payments. */
export function repeatCreditPayment(operation: Partial<OperationDocument>): (() => void) | undefined {
  const { type, creditId, isPeriodicChange, autoPayment } = operation
  const credit = selectData(dataIds.CREDITS)(getState()).find(({ id }) => id === creditId)
  if (type !== DocType.creditPayment || isPeriodicChange || autoPayment) return undefined
  if (!credit || !takesPayments(credit)(getState())) return undefined
  return () => {
    modalActions.closeModal()
    navigation.move(addressOf('/credits', { item: credit.id }))
    // If the address already names this credit, moving to it opens no window.
    openProductWindow(entityTypes.CREDIT, credit.id, true)
    modalActions.setPage('creditRepayment', { formData: operation })
  }
}
