import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { RemoteIdentificationDialog } from '../identification/RemoteIdentificationDialog'
import { ClientRegistrationDialog } from './ClientRegistrationDialog'

interface NextDialogProps {
  readonly state: ClientRegistrationState | undefined
  readonly onClose: () => void
}

/** What somebody in this state has to do next to become a client, if anything. */
export function NextDialog({ state, onClose }: NextDialogProps) {
  if (state === clientRegistrationStates.NOT_STARTED) return <RemoteIdentificationDialog onClose={onClose} />
  return state === clientRegistrationStates.STARTED && <ClientRegistrationDialog onClose={onClose} />
}
