/*
 * Explains what follows and begins the identification only when the person presses the start
 * button. The session record passes through to `authenticate` unchanged, while cancelling just
 * closes the dialog.
 */
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { EnrolmentDialog } from '../enrolment/EnrolmentDialog'
import { remoteIdentificationActions, type StartRecord } from './remoteIdentificationActions'

interface RemoteIdentificationDialogProps {
  /** Without it a new identification is requested from the bank. */
  readonly sessionInfo?: StartRecord | undefined
  readonly onClose: () => void
}

export function RemoteIdentificationDialog({ sessionInfo, onClose }: RemoteIdentificationDialogProps) {
  // Closes first, so that this dialog does not stand under the loader, questions and alerts of
  // `authenticate`. Nothing awaits the result, since `authenticate` catches its failures and shows
  // them itself.
  const start = () => {
    onClose()
    void remoteIdentificationActions.authenticate(sessionInfo)
  }
  return (
    <EnrolmentDialog title="remoteIdentification/title" onClose={onClose}>
      <p>
        <Text k="remoteIdentification/whatFollows" />
      </p>
      <ModalButtons>
        <Button onClick={start}>
          <Text k="remoteIdentification/start" />
        </Button>
        <Button classModifiers="third" onClick={onClose}>
          <Text k="common/cancel" />
        </Button>
      </ModalButtons>
    </EnrolmentDialog>
  )
}
