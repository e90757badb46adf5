import type { ConfirmationResponse } from '../records'
import './StepMessage.css'

/** The bank's message about the last try. It is removed when the customer types. */
export const StepMessage = ({ response }: { readonly response: ConfirmationResponse | undefined }) => (
  <p className="ryx-step-message" role="alert">
    {response?.messages?.[0]}
  </p>
)
