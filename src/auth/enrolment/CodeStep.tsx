import { ConfirmCodeModal, type ExternalCode } from '@/confirmation/code/ConfirmCodeModal'
import type { ConfirmationRequest } from '@/confirmation/records'
import { useSelector } from '@/core/store/hooks'

interface CodeStepProps extends ExternalCode {
  readonly params: ConfirmationRequest
  readonly onCancel: () => void
}

/** Asks a person who is not signed in for an SMS code. The answer that requires the code is `confirmation.response`. */
export function CodeStep({ params, onCancel, ...external }: CodeStepProps) {
  const confirmation = useSelector(state => state.confirmation)
  return <ConfirmCodeModal confirmation={{ ...confirmation, params }} external={external} onCloseModal={onCancel} />
}
