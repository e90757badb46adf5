import { localize } from '@/i18n/localize'
import { getStampText } from './documentStatusHelpers'

/** How a payment through the Faster Payments System waits for its outcome, and the texts for each outcome. */
export const getFPSConfirmParams = () => ({
  successText: localize('fps/resultInprogress'),
  successTextDone: localize('payments/fps/confirmation/successTextDone'),
  successTextFail: localize('payments/fps/confirmation/successTextFail'),
  successTextTimeout: localize('payments/fps/confirmation/successTextTimeout'),
  waitForFinalStatusUpdate: true,
  hideCloseButtonsWhenLoader: true,
  getStampText,
})
