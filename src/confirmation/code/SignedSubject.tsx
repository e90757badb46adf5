/*
 * Draws the head of a confirmation window: logos, heading, sum, payee and an explanation. For a
 * document, `documentSum` picks the sum and `FpsConfirmationResult` normally wraps the payee
 * lines. Other confirmations get the heading and the operation's name, without a sum.
 */
import type { ReactNode } from 'react'
import { useIsNarrow } from '@/core/store/hooks'
import { SbpLogo } from '@/icons/brands/SbpLogo'
import { Logo } from '@/platform/loader/Logo'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { MoneySum } from '@/ui/money/MoneySum'
import type { Confirmation } from '../confirmationSlice'
import { FpsConfirmationResult } from '../document/FpsConfirmationResult'
import { documentSum } from './documentSum'
import { PayeeLines } from './PayeeLines'
import { isFpsPayment } from './phoneTransferLines'
import './SignedSubject.css'

interface SignedSubjectProps {
  /**
   * If given, it takes the heading and `params.title` moves to a paragraph below it.
   */
  readonly confirmation: Confirmation
  /** The heading; by default the name of the operation. */
  readonly title?: ReactNode
  readonly withSbpLogo?: boolean
}

/** The header of the window: the operation that the customer signs. */
export function SignedSubject({ confirmation, title, withSbpLogo = false }: SignedSubjectProps) {
  const { params = {}, response = {}, reqs = [] } = confirmation
  const isNarrow = useIsNarrow()
  const isDocument = params.type === 'doc'
  // Undefined also for a document that changes a payment plan or has no sum above or below zero
  // with a known currency. `hideAmount` follows it, so the details are told to leave out the
  // amount only when it stands here.
  const sum = isDocument ? documentSum(response.model) : undefined
  // Built once and placed either inside the details or alone, never both.
  const payee = <PayeeLines confirmation={confirmation} />
  return (
    <header className="ryx-subject">
      {params.showLogo && isNarrow && <Logo classModifiers={['mobile', 'auth']} />}
      {isDocument && (withSbpLogo || params.showLogoInTop || isFpsPayment(params)) && <SbpLogo />}
      <ModalTitle>{title ?? params.title}</ModalTitle>
      {title && params.title && <p>{params.title}</p>}
      {sum && (
        <p className="ryx-subject__sum">
          <MoneySum amount={sum.amount} currencyIso={sum.currencyIso} withCoins opacity />
        </p>
      )}
      {isDocument && !params.hideInfoComponent ? (
        <FpsConfirmationResult reqs={reqs} params={params} hideAmount={sum !== undefined}>
          {payee}
        </FpsConfirmationResult>
      ) : (
        payee
      )}
      {isDocument && params.smsExplanationText && <p>{params.smsExplanationText}</p>}
    </header>
  )
}
