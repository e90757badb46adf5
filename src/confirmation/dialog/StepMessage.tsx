import { mergeModifiers } from '@/core/utils/classNames'
import type { ConfirmationResponse } from '../records'
import './StepMessage.css'

interface StepMessageProps {
  readonly response: ConfirmationResponse | undefined
  /** Nothing was tried yet: the bank only says something beside its question. */
  readonly isNote?: boolean
}

/** The bank's message about the last try. It is removed when the customer types. */
export const StepMessage = ({ response, isNote }: StepMessageProps) => (
  <p className={mergeModifiers('ryx-step-message', isNote && 'note')} role="alert">
    {response?.messages?.[0]}
  </p>
)
