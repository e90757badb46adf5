import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { RemoteIdentificationDialog } from '../identification/RemoteIdentificationDialog'
import { ClientRegistrationDialog } from './ClientRegistrationDialog'

interface NextDialogProps {
  readonly state: ClientRegistrationState | undefined
  readonly onClose: () => void
}

/** The next step on the way to become a client, if there is one. */
export function NextDialog({ state, onClose }: NextDialogProps) {
  if (state === clientRegistrationStates.NOT_STARTED) return <RemoteIdentificationDialog onClose={onClose} />
  return state === clientRegistrationStates.STARTED && <ClientRegistrationDialog onClose={onClose} />
}
