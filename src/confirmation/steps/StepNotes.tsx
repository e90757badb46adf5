import type { ReactNode } from 'react'
import { StepMessage } from '../dialog/StepMessage'
import type { ConfirmationResponse } from '../records'

interface StepNotesProps {
  readonly response: ConfirmationResponse
  readonly lines: readonly ReactNode[]
  readonly children?: ReactNode
}

/** Under a code's field: what the bank said of the last try, and what there is to know about the next. */
export const StepNotes = ({ response, lines, children }: StepNotesProps) => (
  <div className="ryx-step__notes">
    <StepMessage response={response} />
    {children}
    {lines.map((line, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
      <p key={place}>{line}</p>
    ))}
  </div>
)
