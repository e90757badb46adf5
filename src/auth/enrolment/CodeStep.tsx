import { ConfirmCodeModal, type ExternalCode } from '@/confirmation/code/ConfirmCodeModal'
import type { ConfirmationRequest } from '@/confirmation/records'
import { useSelector } from '@/core/store/hooks'

interface CodeStepProps extends ExternalCode {
  readonly params: ConfirmationRequest
  readonly onCancel: () => void
}

/** The SMS code of somebody who is not signed in. The answer that asks for it is the confirmation's `response`. */
export function CodeStep({ params, onCancel, ...external }: CodeStepProps) {
  const confirmation = useSelector(state => state.confirmation)
  // An alert has told them already.
  const response = { ...confirmation.response, messages: null }
  return (
    <ConfirmCodeModal
      confirmation={{ ...confirmation, params, response }}
      external={external}
      onCloseModal={onCancel}
    />
  )
}
