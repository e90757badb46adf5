import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPage } from '../page/paymentPage'
import { transferCommonActions } from '../transferCommonActions'
import { compareTemplates } from './compareTemplates'
import type { SavedTemplate, TemplateData } from './transferTemplate'

interface Outcome {
  readonly success: TextKey
  readonly error: TextKey
}

const outcomes = {
  save: { success: 'templates/action/save/success', error: 'templates/action/save/error' },
  update: { success: 'templates/action/rename/success', error: 'templates/action/rename/error' },
  remove: { success: 'templates/action/delete/success', error: 'templates/action/delete/error' },
} as const satisfies Record<string, Outcome>

/** Ends when the customer has read what became of it. Gives whether it was done. */
async function tellOutcome(
  { title }: PaymentPage,
  { success, error }: Outcome,
  answer: SavedTemplate | undefined,
): Promise<boolean> {
  if (!answer) return false
  const isDone = answer.result === true
  if (isDone) void fetchData([{ id: dataIds.TEMPLATES, forced: true }])
  const text = isDone ? localizeText(success) : (answer.messages?.[0] ?? localizeText(error))
  await popupService.showAlert({ title: localize(title), text, ...(!isDone && { iconType: 'error' }) })
  return isDone
}

/** A new name that was typed, else the one that the page's template has. */
const nameOn = (page: PaymentPage, state: RootState): string =>
  selectPaymentEntry(state, page.id).saveTemplateName || getStringValue(page.form.values(state).templateName)

/** What the page would be kept as. */
export function templateOn(page: PaymentPage, state = getState()): TemplateData {
  return { name: nameOn(page, state), model: page.getTemplateData(page.form.values(state), state) }
}

/** Whether the page still holds what its template does: then there is nothing to change in it. */
export const isTemplateUnchanged = (page: PaymentPage, state: RootState): boolean => {
  const { name, model } = templateOn(page, state)
  return compareTemplates(selectPaymentEntry(state, page.id).template ?? {}, { name, model: { ...model } })
}

/** Keeps what the page holds as a new template. */
export async function saveTemplate(page: PaymentPage): Promise<void> {
  const frequent = selectPaymentEntry(getState(), page.id).frequentTemplateSwitcher
  const data = { ...templateOn(page), frequent }
  await tellOutcome(page, outcomes.save, await transferCommonActions.saveTemplate({ pageId: page.id, data }))
}

/** Keeps a payment that has been made, under a name that the customer is asked for. The page itself is empty by then. */
export async function savePaidTemplate(page: PaymentPage, { name, model }: TemplateData): Promise<void> {
  const texts = { title: localize('payments/saveTemplate'), text: localize('payments/typeTemplateName2') }
  const typed = await popupService.showPrompt(texts).catch(() => undefined)
  if (typed === undefined) return
  const data = { name: typed.trim() || name, model }
  await tellOutcome(page, outcomes.save, await transferCommonActions.saveReqsTemplate({ pageId: page.id, data }))
}

export async function updateTemplate(page: PaymentPage, templateId: string): Promise<void> {
  if (isTemplateUnchanged(page, getState())) return
  const request = { pageId: page.id, templateId, data: templateOn(page) }
  await tellOutcome(page, outcomes.update, await transferCommonActions.updateTemplate(request))
}

export async function removeTemplate(page: PaymentPage, templateId: string): Promise<void> {
  const isSure = await popupService.askYesOrNo({ text: localize('templates/confirm/delete') })
  if (!isSure) return
  const isDone = await tellOutcome(page, outcomes.remove, await transferCommonActions.removeTemplate(templateId))
  if (isDone) navigation.move(getState().app.mobile ? '/templates/payments' : '/templates/services')
}
