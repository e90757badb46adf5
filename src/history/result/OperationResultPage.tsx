import { useEffect, useEffectEvent, useRef } from 'react'
import type { Confirmation } from '@/confirmation/confirmationSlice'
import { isStatusProcessed } from '@/confirmation/documentStatusHelpers'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { DocType } from '@/documents/documentTypes'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { headerActions } from '@/platform/header/headerSlice'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { ResultBody } from './ResultBody'
import { ResultHead, SuccessHead } from './ResultHead'
import { type Result, resultOf } from './result'
import './OperationResultPage.css'

/** The text of an alert, for documents whose success has no result page. */
function successAlertOf({ params, outcome }: Result, { app }: RootState): TextKey | undefined {
  if (outcome !== 'success') return undefined
  const isGivenConsent = params.operationId === DocType.fpsMe2MePullApplication && isStatusProcessed(params.status)
  return app.mobile && isGivenConsent ? 'fps/disconnectFPSPay/status/processed' : undefined
}

function SuccessAlert({ text, onShown }: { readonly text: TextKey; readonly onShown: () => void }) {
  const isShown = useRef(false)
  const show = useEffectEvent(() => {
    void popupService.showAlert({ iconType: 'success', title: localize('popup/success'), text: localize(text) })
    onShown()
  })
  useEffect(() => {
    if (!isShown.current) show()
    isShown.current = true
  }, [])
  return null
}

const leaveTextOf = ({ params, outcome }: Result): TextKey =>
  params.returnTextButton ?? (outcome === 'reject' ? 'common/close' : 'common/ready')

interface OperationResultPageProps {
  readonly confirmation: Confirmation
  readonly onClose: () => void
}

/** The result of a document: its status, its sum and its details. It changes when the bank announces a new status. */
export function OperationResultPage({ confirmation, onClose }: OperationResultPageProps) {
  const result = resultOf(confirmation)
  const { params, response, outcome, isAwaited } = result
  const isNarrow = useIsNarrow()
  const successAlert = useSelector(state => successAlertOf(result, state))
  useEffect(() => {
    headerActions.setParams({ hideHeader: true })
    return () => void headerActions.setParams({ hideHeader: false })
  }, [])

  if (successAlert) return <SuccessAlert text={successAlert} onShown={onClose} />
  if (isNarrow && outcome === 'success' && response.model?.apiKey === 'screenShot') {
    return (
      <div className="ryx-result">
        <SuccessHead />
        <ModalButtons>
          <Button onClick={onClose}>
            <Text k="common/ready" />
          </Button>
        </ModalButtons>
      </div>
    )
  }
  const onLeave = params.hideCloseButtonsWhenLoader && isAwaited ? undefined : onClose
  return (
    <div className="ryx-result">
      <ResultHead result={result} />
      <ResultBody result={result} onLeave={onLeave} />
      <ModalButtons>
        {onLeave && (
          <Button classModifiers={params.returnTextButton && 'red'} onClick={onLeave}>
            <Text k={leaveTextOf(result)} />
          </Button>
        )}
      </ModalButtons>
    </div>
  )
}
