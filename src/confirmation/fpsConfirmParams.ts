import { localize } from '@/i18n/localize'
import { getStampText } from './documentStatusHelpers'

/** How a payment through the Faster Payments System waits for its outcome, and what it says of it. */
export const getFPSConfirmParams = () => ({
  successText: localize('fps/resultInprogress'),
  successTextDone: localize('payments/fps/confirmation/successTextDone'),
  successTextFail: localize('payments/fps/confirmation/successTextFail'),
  successTextTimeout: localize('payments/fps/confirmation/successTextTimeout'),
  waitForFinalStatusUpdate: true,
  hideCloseButtonsWhenLoader: true,
  getStampText,
})
