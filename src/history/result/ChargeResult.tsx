/*
 * Shows the details of a charge under its result, with a link to print it and, after a refusal, a
 * button to pay again. The status in `params` decides what appears and whether the details are
 * folded. Once the status is final, an effect fetches the operation if its `awId` is still
 * unknown, and the component reads that id from the store.
 */
import { useEffect } from 'react'
import { ChargeConfirmDetails } from '@/confirmation/document/ChargeConfirmDetails'
import { FoldedDetails } from '@/confirmation/document/FoldedDetails'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { setShouldUpdate } from '@/confirmation/historyIsStale'
import type { ConfirmationRequest, ConfirmationResponse } from '@/confirmation/records'
import { path } from '@/core/api/path'
import { documentSteps, fpsCheckCodeError } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import type { ConfirmationItem } from '@/documents/rows'
import { Text } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { PrintLink } from '@/ui/documents/PrintLink'
import { historyReads } from '../historyReads'
import { PayAgainButton } from '../operation/PayAgainButton'
import { documentOf, resolveResultOperationData } from './resultOperation'

interface ChargeResultProps {
  readonly items: readonly ConfirmationItem[]
  readonly params: ConfirmationRequest
  readonly response: ConfirmationResponse
}

/** The result of a payment to the state through the Faster Payments System, with the next steps. */
export function ChargeResult({ items, params, response }: ChargeResultProps) {
  const { docId } = response
  const isDeclined = params.status === documentSteps.DECLINED
  // Only these two statuses count as final here. With any other status the effect below fetches
  // nothing.
  const isOver = isDeclined || params.status === documentSteps.PROCESSED
  // The id in `params` wins over the one in the store. As soon as either is there, the condition
  // of the effect turns false, so the operation is not fetched again.
  const awId = useSelector(state => params.awId ?? resolveResultOperationData(state).data.awId)
  useEffect(() => {
    if (isOver && docId && !awId) void historyReads.fetchOneOperation(docId)
  }, [isOver, docId, awId])

  // `giveUp`, since leaving a result in the usual way would open the paid charges.
  const leave = () => {
    // Runs only for a declined charge, because only `PayAgainButton` receives `leave`.
    setShouldUpdate()
    confirmSteps.giveUp(params, response)
  }
  // Built once, since the same element is shown openly after a refusal and inside `FoldedDetails`
  // otherwise.
  const details = (
    <ChargeConfirmDetails items={items} params={params} response={response} awId={awId} title={params.reqsTitle} />
  )
  return (
    <>
      {params.errorCode === fpsCheckCodeError && (
        <p className="ryx-result__note">
          <Text k="charges/fpsCheckCodeError" />
        </p>
      )}
      {isDeclined && <PayAgainButton uin={documentOf(response).uip} onLeave={leave} />}
      {docId && (
        <PrintLink
          linkOperation={path`tarvik/cheque/${docId}`}
          icon={PrintIcon}
          text={<Text k="charges/modal/button/print" />}
        />
      )}
      {isDeclined ? details : <FoldedDetails>{details}</FoldedDetails>}
    </>
  )
}
