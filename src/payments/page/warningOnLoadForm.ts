import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** Tells the customer that the recipient's bank was renamed since the payment was made or saved. */
export function warningOnLoadForm({ branchNameChanged }: FormValues) {
  if (branchNameChanged) void popupService.showAlert({ text: localize('payments/branchNameChanged') })
}
