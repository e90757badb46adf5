import { useEffect } from 'react'
import type { Confirmation } from '@/confirmation/confirmationSlice'
import { ConfirmationStepIndicator } from '@/confirmation/dialog/ConfirmationStepIndicator'
import { ConfirmationDocumentView } from '@/confirmation/document/ConfirmationDocumentView'
import { FpsConfirmationResult } from '@/confirmation/document/FpsConfirmationResult'
import { isStatusProcessed } from '@/confirmation/documentStatusHelpers'
import { documentSteps } from '@/core/serverValues'
import { useIsNarrow } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { HistoryItemId } from '@/documents/rows'
import { localize, Text } from '@/i18n/localize'
import { ProcessPicture } from '@/icons/results/ProcessPicture'
import { RejectPicture } from '@/icons/results/RejectPicture'
import { SuccessPicture } from '@/icons/results/SuccessPicture'
import { headerActions } from '@/platform/header/headerSlice'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ConfirmationHeaderBar } from './ConfirmationHeaderBar'
import { isTakenByFps, withFpsStatus } from './fpsStatusRow'
import { MoneyMovement } from './MoneyMovement'
import { ResultActions } from './ResultActions'
import { documentOf } from './resultOperation'
import { resultKind } from './resultStatus'
import './OperationResultPage.css'

const pictures = { success: SuccessPicture, process: ProcessPicture, reject: RejectPicture } as const

const SuccessHeading = () => (
  <div className="ryx-result__head">
    <div className="ryx-result__picture">
      <SuccessPicture />
    </div>
    <h3>
      <Text k="popup/success" />
    </h3>
  </div>
)

interface OperationResultPageProps {
  readonly confirmation: Confirmation
  readonly onClose: () => void
}

/** What became of a document: the status first, then the sum, then the details. It follows what the bank announces. */
export function OperationResultPage({ confirmation, onClose }: OperationResultPageProps) {
  const { params: given = {}, response = {}, reqs = [], finalStatus, displayStatusLoader } = confirmation
  const params = { ...given, status: given.status ?? finalStatus }
  const isNarrow = useIsNarrow()
  const Picture = pictures[resultKind(params, response)]
  const text = isTakenByFps(reqs, params)
    ? localize('common/requestAccepted')
    : params.getSuccessText?.(response) || params.successText || response.messages?.[0]
  const details = withFpsStatus(reqs, params).filter(({ id }) => id !== HistoryItemId.AMOUNT)
  const isPayment = params.operationType === 'payment' && params.status !== documentSteps.DECLINED
  const staysOpen = params.hideCloseButtonsWhenLoader && displayStatusLoader
  const leaveText = params.leadsElsewhere ? 'common/ready' : 'confirmations/toMain'

  useEffect(() => {
    headerActions.setParams({ hideHeader: true })
    return () => void headerActions.setParams({ hideHeader: false })
  }, [])

  const footer = (
    <ModalButtons>
      <ConfirmationStepIndicator step={3} />
      {!staysOpen && (
        <Button onClick={onClose}>
          <Text k={params.status === documentSteps.DECLINED ? 'common/close' : leaveText} />
        </Button>
      )}
    </ModalButtons>
  )
  if (isNarrow && response.model?.apiKey === 'screenShot') {
    return (
      <div className="ryx-result">
        <SuccessHeading />
        {footer}
      </div>
    )
  }
  return (
    <div className="ryx-result">
      <ConfirmationHeaderBar>
        <div className={mergeModifiers('ryx-result__picture', displayStatusLoader && 'awaited')}>
          <Picture />
        </div>
        <div role="status">
          <ModalTitle>{text || <Text k="payments/confirmation/paySuccess" />}</ModalTitle>
          {displayStatusLoader && (
            <p className="ryx-result__note">
              <Text k="confirmations/awaited" />
            </p>
          )}
          {params.statusNote && <p className="ryx-result__note">{params.statusNote}</p>}
          {!params.status && params.beforeProcessedText && <p>{params.beforeProcessedText}</p>}
          {isStatusProcessed(params.status) && params.afterProcessedText && <p>{params.afterProcessedText}</p>}
        </div>
        <FpsConfirmationResult reqs={reqs.filter(row => !details.includes(row))} params={params} response={response} />
        {params.title && !isPayment && <p className="ryx-result__note">{params.title}</p>}
      </ConfirmationHeaderBar>
      {isNarrow && params.operationId === 'fpsMe2MePullApplication' && <SuccessHeading />}
      {isPayment && (
        <>
          <MoneyMovement operation={documentOf(response)} />
          <ResultActions confirmation={confirmation} />
        </>
      )}
      <ConfirmationDocumentView
        items={details}
        title={params.reqsTitle}
        response={response}
        // The actions above have the same.
        params={isPayment ? { ...params, onSaveTemplate: undefined } : params}
      />
      {footer}
    </div>
  )
}
