import type { ReactNode } from 'react'
import { StepMessage } from '../dialog/StepMessage'
import type { ConfirmationResponse } from '../records'

interface StepNotesProps {
  readonly response: ConfirmationResponse
  readonly lines: readonly ReactNode[]
  readonly children?: ReactNode
}

/** Shown under a code's field: the bank's message about the last try, and notes for the next one. */
export const StepNotes = ({ response, lines, children }: StepNotesProps) => (
  <div className="ryx-step__notes">
    <StepMessage response={response} />
    {children}
    {lines.map((line, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no id
      <p key={place}>{line}</p>
    ))}
  </div>
)
