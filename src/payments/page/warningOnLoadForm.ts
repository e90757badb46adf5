import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** Tells that the recipient's bank has another name now than when the payment was made or kept. */
export function warningOnLoadForm({ branchNameChanged }: FormValues) {
  if (branchNameChanged) void popupService.showAlert({ text: localize('payments/branchNameChanged') })
}
