/*
 * Asks for confirmation and then rejects the invoice held in the invoicing state. Whether it is
 * open is read from the modal shell under modalId, so the opener must use the same id. The parent
 * learns of the outcome through onReject.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import { invoiceActions } from './invoiceActions'

interface InvoiceRejectModalProps {
  /** One of `modalShellIds`. */
  readonly modalId: string
  /**
   * Called only after the rejection has succeeded, not when the dialog is cancelled.
   */
  readonly onReject: () => void
}

/** Asks before the chosen invoice is deleted. */
export function InvoiceRejectModal({ modalId, onReject }: InvoiceRejectModalProps) {
  const invoice = useSelector(({ invoicing }) => invoicing.invoice)
  const frame = useSelector(({ modal }) => modal.shell[modalId])
  const [isBusy, setBusy] = useState(false)
  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!invoice) return null

  const close = () => modalActions.closeShell(modalId)
  // The button is busy while the request runs. If reject reports failure, the button becomes
  // usable again and the parent isn't told. Closing isn't done here; reject receives the shell id.
  const reject = async () => {
    setBusy(true)
    const isGone = await invoiceActions.reject(invoice, modalId)
    setBusy(false)
    if (isGone) onReject()
  }
  return (
    <DialogModal
      open={typeof frame === 'object' && frame.visible}
      title={<Text k="invoices/reject/header" />}
      onClose={close}
    >
      <p>
        <Text k="invoices/reject/message" />
      </p>
      <p>
        <Text k="invoices/reject/title" />: {invoice.billFor}
      </p>
      <ModalButtons>
        <Button classModifiers="red" isBusy={isBusy} onClick={reject}>
          <Text k="invoices/reject/accept" />
        </Button>
        <Button classModifiers="second" onClick={close}>
          <Text k="invoices/reject/cancel" />
        </Button>
      </ModalButtons>
    </DialogModal>
  )
}
