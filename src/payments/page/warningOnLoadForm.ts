import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** Tells what of the recipient's bank has changed since the payment was made or kept. */
export function warningOnLoadForm({ branchCorAccChanged, branchNameChanged }: FormValues) {
  const text = [
    ...(branchCorAccChanged ? [localize('payments/branchCorChanged/haveDefault/singleAccount')] : []),
    ...(branchNameChanged ? [localize('payments/branchNameChanged')] : []),
  ]
  if (text.length > 0) void popupService.showAlert({ text })
}
