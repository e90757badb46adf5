/*
 * Decides which dialog an identified person sees on the main page. The temporary login comes first
 * if the configuration asks for it, then the application. Closing either one changes a flag in the
 * store, and the redraw that follows shows the next dialog or none.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { clientRegistrationStates } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { EnrolmentDialog } from '../enrolment/EnrolmentDialog'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { remoteIdentificationActions } from '../identification/remoteIdentificationActions'
import { ClientRegistrationDialog } from './ClientRegistrationDialog'
import { useClientRegistrationState } from './clientRegistrationState'

function TemporaryLoginDialog({ prompt }: { readonly prompt: string | undefined }) {
  const { login } = useSelector(selectData(dataIds.USER))
  // Both the close control and the button lower the flag, after which PendingDialog goes on to the
  // application.
  const close = () => remoteIdentificationActions.showIntroductionDialog(false)
  return (
    <EnrolmentDialog title="registration/information/title" onClose={close}>
      {prompt && <p>{prompt}</p>}
      <p className="ryx-enrolment__login">{login}</p>
      <Button onClick={close}>
        <Text k="common/next" />
      </Button>
    </EnrolmentDialog>
  )
}

/** Shown on the main page to a person who is identified but has not applied yet, until they close it. */
export function PendingDialog() {
  const state = useClientRegistrationState()
  const { showLogin, promptLogin } = useSelector(identificationConfig)
  const { showIntroductionDialog, isApplicationLeft } = useSelector(({ remoteIdentification }) => remoteIdentification)

  // The other states have no dialog here, whatever the flags say.
  if (state !== clientRegistrationStates.STARTED) return null
  if (showIntroductionDialog && showLogin) return <TemporaryLoginDialog prompt={promptLogin} />
  // No onClose is passed: the dialog records in the store that it was left, and that hides it.
  return !isApplicationLeft && <ClientRegistrationDialog />
}
