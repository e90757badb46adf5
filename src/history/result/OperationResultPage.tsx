/*
 * Shows the result of a document in one of three forms: an alert without a page, a short success
 * page, or the full page of head, body and leave button. `resultOf` derives all that is shown from
 * the confirmation at each render, so a new status changes the page by itself.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import type { Confirmation } from '@/confirmation/confirmationSlice'
import { isStatusProcessed } from '@/confirmation/documentStatusHelpers'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { DocType } from '@/documents/documentTypes'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { headerActions } from '@/platform/header/headerSlice'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { saveNamedTemplate } from '../window/OperationTemplateForm'
import { ResultBody } from './ResultBody'
import { ResultHead, SuccessHead } from './ResultHead'
import { type Result, resultOf } from './result'
import { resolveResultOperationData } from './resultOperation'
import './OperationResultPage.css'

/** On a phone the success of some documents has no page, only an alert. */
function hasOnlyAlert({ params, outcome }: Result, { app }: RootState): boolean {
  const isGivenConsent = params.operationId === DocType.fpsMe2MePullApplication && isStatusProcessed(params.status)
  // A "partly" outcome is not enough for the alert, so such a document still gets its page.
  return app.mobile && outcome === 'success' && isGivenConsent
}

function SuccessAlert({ text, onShown }: { readonly text: ReactNode; readonly onShown: () => void }) {
  // The ref outlives a repeated run of the effect, as in React's strict mode, so the alert appears
  // once and `onShown` is called once.
  const isShown = useRef(false)
  const show = useEffectEvent(() => {
    // The result of `showAlert` is not awaited, so `onShown` follows immediately.
    void popupService.showAlert({ iconType: 'success', title: localize('popup/success'), text })
    onShown()
  })
  useEffect(() => {
    if (!isShown.current) show()
    isShown.current = true
  }, [])
  return null
}

/**
 * The document's own text comes first. Without it only "reject" gives `common/close`; "partly" and
 * "process" give `common/ready`.
 */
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
  const isAlert = useSelector(state => hasOnlyAlert(result, state))
  // Stands before the early returns, as hooks must, so the header is hidden for all three forms
  // and comes back on unmounting.
  useEffect(() => {
    headerActions.setParams({ hideHeader: true })
    return () => void headerActions.setParams({ hideHeader: false })
  }, [])

  if (isAlert) return <SuccessAlert text={result.heading} onShown={onClose} />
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
  // While this is undefined the button below is missing, and `MerchantBlock` hides its own too.
  // Both may return once the final status is no longer awaited.
  const onLeave = params.hideCloseButtonsWhenLoader && isAwaited ? undefined : onClose
  const leave = () => {
    // Reads the store at the click, not at the render, so the page need not subscribe to this
    // data.
    saveNamedTemplate(resolveResultOperationData(getState()).data)
    onClose()
  }
  return (
    <div className="ryx-result">
      <ResultHead result={result} />
      <ResultBody result={result} onLeave={onLeave} />
      <ModalButtons>
        {onLeave && (
          <Button classModifiers={params.returnTextButton && 'red'} onClick={leave}>
            <Text k={leaveTextOf(result)} />
          </Button>
        )}
      </ModalButtons>
    </div>
  )
}
