/*
 * Lays out a confirmation step: the subject on top, the step's own fields, then the details of a
 * document and the buttons. A step passes its whole `confirmation` through, so the head and the
 * details draw on the same state.
 */
import type { ReactNode } from 'react'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { SignedSubject } from '../code/SignedSubject'
import { saidInHead } from '../code/saidInHead'
import type { Confirmation } from '../confirmationSlice'
import { ConfirmationDocumentView } from '../document/ConfirmationDocumentView'
import './steps.css'

export interface StepProps {
  readonly confirmation: Confirmation
}

interface StepFrameProps extends StepProps {
  readonly withSbpLogo?: boolean
  readonly buttons: ReactNode
  readonly children: ReactNode
}

/** The layout of a step: its fields are shown between the operation's name and sum and the document's details. */
export function StepFrame({ confirmation, withSbpLogo, buttons, children }: StepFrameProps) {
  const { params = {}, reqs = [] } = confirmation
  // Other kinds, such as 'login', get no details, even when `reqs` has rows.
  const isDocument = params.type === 'doc'
  return (
    <div className="ryx-step">
      <SignedSubject confirmation={confirmation} withSbpLogo={withSbpLogo} />
      {children}
      {isDocument && (
        <ConfirmationDocumentView
          items={reqs}
          title={params.reqsTitle}
          params={params}
          isSaid={saidInHead(confirmation)}
        />
      )}
      <ModalButtons>{buttons}</ModalButtons>
    </div>
  )
}
