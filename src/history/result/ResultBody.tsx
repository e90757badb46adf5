/*
 * Chooses the layout below the head by the subject of the result and hands it the parts it needs.
 * A paid document shows its movement of money and next actions first and folds its details; an
 * unpaid one shows the details openly. A charge and a shop have parts of their own, and only the
 * shop uses `onLeave`.
 */
import type { ComponentType } from 'react'
import { ConfirmationDocumentView } from '@/confirmation/document/ConfirmationDocumentView'
import { FoldedDetails } from '@/confirmation/document/FoldedDetails'
import { ChargeResult } from './ChargeResult'
import { MerchantBlock } from './MerchantBlock'
import { MoneyMovement } from './MoneyMovement'
import { ResultActions } from './ResultActions'
import type { Result, Subject } from './result'
import { documentOf } from './resultOperation'

interface BodyProps {
  readonly result: Result
  /** Absent while the result may not be left. */
  readonly onLeave: (() => void) | undefined
}

const Details = ({ result: { params, response, details, isPaid } }: Pick<BodyProps, 'result'>) => (
  <ConfirmationDocumentView
    items={details}
    title={params.reqsTitle}
    response={response}
    // For a payment `ResultActions` already offers to save a template.
    params={isPaid ? { ...params, onSaveTemplate: undefined } : params}
  />
)

/**
 * Gives `false` for an unpaid result, which React renders as nothing, so the layouts need no check
 * of their own.
 */
const Movement = ({ result: { response, details, isPaid } }: Pick<BodyProps, 'result'>) =>
  isPaid && <MoneyMovement operation={documentOf(response)} details={details} />

/**
 * The `Record` type demands a layout for each `Subject`. The layouts are created once, outside
 * rendering, so React keeps the state inside them, such as an open page in `ResultActions`, when
 * the status changes.
 */
const bodies: Readonly<Record<Subject, ComponentType<BodyProps>>> = {
  document: ({ result }) => (
    <>
      <Movement result={result} />
      {result.isPaid ? (
        <>
          <ResultActions params={result.params} response={result.response} />
          <FoldedDetails>
            <Details result={result} />
          </FoldedDetails>
        </>
      ) : (
        <Details result={result} />
      )}
    </>
  ),
  charge: ({ result }) => (
    <>
      <Movement result={result} />
      <ChargeResult items={result.details} params={result.params} response={result.response} />
    </>
  ),
  shop: ({ result, onLeave }) => (
    <>
      <MerchantBlock params={result.params} response={result.response} onLeave={onLeave} />
      <Details result={result} />
    </>
  ),
}

/** The part of a result below its head, which depends on the subject of the document. */
export function ResultBody(props: BodyProps) {
  // The capital letter matters: JSX would take a lower-case name for an HTML tag.
  const Body = bodies[props.result.subject]
  return <Body {...props} />
}
