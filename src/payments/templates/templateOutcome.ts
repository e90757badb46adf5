/*
 * Turns the answer to a template operation into an alert and a boolean for the caller. Success
 * also starts a forced reload of the templates.
 */
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import type { SavedTemplate } from './transferTemplate'

const outcomes = {
  save: { success: 'templates/action/save/success', error: 'templates/action/save/error' },
  update: { success: 'templates/action/rename/success', error: 'templates/action/rename/error' },
  remove: { success: 'templates/action/delete/success', error: 'templates/action/delete/error' },
} as const

export type TemplateOperation = keyof typeof outcomes

/** Tells the customer the outcome. Ends when they have closed the alert, and returns whether it was a success. */
export async function tellTemplateOutcome(
  title: TextKey,
  operation: TemplateOperation,
  answer: Pick<SavedTemplate, 'result' | 'messages'> | undefined,
): Promise<boolean> {
  // No answer means there is nothing to tell, so no alert opens.
  if (!answer) return false
  const { success, error } = outcomes[operation]
  // An answer without `result` counts as a failure.
  const isDone = answer.result === true
  // Not awaited, so the alert doesn't wait for the reload.
  if (isDone) void fetchData([{ id: dataIds.TEMPLATES, forced: true }])
  // Messages ['A', 'B'] become "A B". Null or an empty list falls through to the operation's
  // general error text.
  const text = isDone ? localizeText(success) : answer.messages?.join(' ') || localizeText(error)
  await popupService.showAlert({ title: localize(title), text, ...(!isDone && { iconType: 'error' }) })
  return isDone
}
