import type { ConfirmationResponse } from '../records'
import './StepMessage.css'

/** What the bank said of the last try; it goes when the customer types. */
export const StepMessage = ({ response }: { readonly response: ConfirmationResponse | undefined }) => (
  <p className="ryx-step-message" role="alert">
    {response?.messages?.[0]}
  </p>
)
