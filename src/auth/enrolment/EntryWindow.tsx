import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { selectEntryWindow } from '../login/entryWindows'
import { RecoveryPasswordForm } from '../recovery/RecoveryPasswordForm'
import { closeRecovery, mayCloseRecovery } from '../recovery/recoverPassword'
import { RegistrationPage } from '../registration/RegistrationPage'
import { registrationActions } from '../registration/registrationActions'
import './enrolment.css'

const windows = {
  registration: {
    Page: RegistrationPage,
    mayClose: registrationActions.mayClose,
    close: registrationActions.closeWindow,
  },
  recoveryPassword: { Page: RecoveryPasswordForm, mayClose: mayCloseRecovery, close: closeRecovery },
} as const

/** Without an event the page under the window has been left, so the customer is not asked. */
async function cancelModal(event?: object) {
  const name = selectEntryWindow(getState())
  if (!name) return
  const { mayClose, close } = windows[name]
  if (event === undefined || (await mayClose())) close()
}

/** The registration or the recovery of a password, over the sign-in page. */
export function EntryWindow() {
  const name = useSelector(selectEntryWindow)
  if (!name) return null
  const { Page } = windows[name]
  return (
    <ModalWithFixedHeader showCloseButton classModifiers="short" onRequestClose={cancelModal}>
      <Page onCancel={() => void cancelModal({})} />
    </ModalWithFixedHeader>
  )
}
