import { compareAmounts, parseAmount } from '@/core/money'
import { readDay } from '@/i18n/dates/days'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import type { DynamicFieldDescriptor } from './descriptors'
import { kindOf } from './descriptors'

function isSame(requisite: DynamicFieldDescriptor, value: unknown): boolean {
  const known = requisite.value
  if (value === known) return true
  if (kindOf(requisite) === 'date') return Boolean(value) && readDay(String(value)) === readDay(String(known))
  return kindOf(requisite) === 'money' && compareAmounts(parseAmount(value), parseAmount(known)) === 0
}

/** Tells the customer that the bank changes its data about them only in an office. The form keeps the new value. */
export function warnOnFieldChange(requisite: DynamicFieldDescriptor, value: unknown) {
  if (!requisite.changeWarn || !requisite.value || isSame(requisite, value)) return
  void popupService.showAlert({ text: localizeText('credits/open/fieldChangeWarn') })
}
