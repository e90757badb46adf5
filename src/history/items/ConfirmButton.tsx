import { documentConfirmHelpers } from '@/confirmation/documentConfirmHelpers'
import { dispatch } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { Button } from '@/ui/button/Button'
import { historyActions } from '../historyActions'

/** The button to sign or confirm an operation that waits for the customer. Other operations have none. */
export function ConfirmButton({ operation }: { readonly operation: Partial<OperationDocument> }) {
  const action = documentConfirmHelpers.getConfirmAction(operation)
  if (!action) return null
  return (
    <Button
      classModifiers={['second', 'supplemental']}
      text={documentConfirmHelpers.getButtonTitle(action)}
      onClick={() => void dispatch(historyActions.startConfirmation(operation))}
    />
  )
}
