import { validateOneField } from '@/forms/validation/validate'
import { dateMoreThan } from '@/forms/validation/validators'
import { serverDate } from '@/i18n/dates/format'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** Whether the day is today or later. It comes from a template and no field shows it, so an alert tells what is wrong. */
export function checkRepatriationDate(day: string | undefined, title: TextKey): boolean {
  if (validateOneField({ handler: dateMoreThan, date: new Date() }, day) === undefined) return true
  const text = localize('payments/repatriationDatePassed', serverDate(day))
  void popupService.showAlert({ iconType: 'error', title: localize(title), text })
  return false
}
