import type { ReactNode } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { DialogModal } from '@/ui/modal/DialogModal'
import './enrolment.css'

interface EnrolmentDialogProps {
  readonly title?: TextKey | undefined
  /** Called when the person closes it, not when the next dialog or another page takes its place. */
  readonly onClose: () => void
  readonly children: ReactNode
}

export const EnrolmentDialog = ({ title, onClose, children }: EnrolmentDialogProps) => (
  <DialogModal open title={title && <Text k={title} />} onClose={(event?: object) => event && onClose()}>
    {children}
  </DialogModal>
)
