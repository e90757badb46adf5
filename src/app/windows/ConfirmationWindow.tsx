import { useSelector } from '@/core/store/hooks'
import { useLazy } from '@/core/utils/useLazy'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { ErrorBoundary } from '../router/ErrorBoundary'
import { loadSigningWindow } from './signingWindow'

/** Only a question of the page itself can come to this: what is sent to the bank waits for the window first. */
async function tellMissing() {
  const { confirmationActions } = await import('@/confirmation/confirmationSlice')
  confirmationActions.closeConfirmationDialog()
  const title = localize('popup/error')
  void popupService.showAlert({ iconType: 'error', title, text: localizeText('confirmations/unsent') })
}

/** The place of the window in which documents are signed. */
export function ConfirmationWindow() {
  const isOpen = useSelector(({ confirmation }) => confirmation.visible)
  const Dialog = useLazy(loadSigningWindow, isOpen, tellMissing)
  return (
    Dialog && (
      <ErrorBoundary address="confirmation">
        <Dialog />
      </ErrorBoundary>
    )
  )
}
