import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { findProductById } from '@/documents/lookups'
import { type FormValues, selectForm, wrongFields } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { getProductTitle } from '@/products/helpers/productTexts'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPage } from '../page/paymentPage'
import { transferCommonActions } from '../transferCommonActions'
import { compareTemplates, spoiltIn } from './compareTemplates'
import { freeTemplateName } from './freeTemplateName'
import { tellTemplateOutcome } from './templateOutcome'
import type { TemplateData } from './transferTemplate'

/** The new name that was typed, else the name of the page's template. */
const nameOn = (page: PaymentPage, state: RootState): string =>
  selectPaymentEntry(state, page.id).saveTemplateName || getStringValue(page.form.values(state).templateName)

/** The template that the page's form would make. */
export function templateOn(page: PaymentPage, state = getState()): TemplateData {
  return { name: nameOn(page, state), model: page.getTemplateData?.(page.form.values(state), state) ?? {} }
}

/** Whether there are no changes to save in the page's template. */
export const isTemplateUnchanged = (page: PaymentPage, state: RootState): boolean => {
  const { name, model } = templateOn(page, state)
  return compareTemplates(selectPaymentEntry(state, page.id).template ?? {}, { name, model: { ...model } })
}

/** The fields whose errors would get into the page's template. */
export function spoiltFields(page: PaymentPage, state = getState()): readonly string[] {
  const saved = selectPaymentEntry(state, page.id).template?.model ?? {}
  return spoiltIn(saved, { ...templateOn(page, state).model }, wrongFields(selectForm(state, page.form.name)))
}

/** Whether the page pays a template as it was saved. */
export const isKeptTemplate = (page: PaymentPage, state: RootState): boolean =>
  Boolean(selectPaymentEntry(state, page.id).template) && isTemplateUnchanged(page, state)

/** Saves the page's form as a new template. */
export async function saveTemplate(page: PaymentPage): Promise<void> {
  const frequent = selectPaymentEntry(getState(), page.id).frequentTemplateSwitcher
  const data = { ...templateOn(page), frequent }
  await tellTemplateOutcome(page.title, 'save', await transferCommonActions.saveTemplate({ pageId: page.id, data }))
}

/** The template that the customer has switched on, to be kept with the payment. */
export function wantedTemplateOn(page: PaymentPage): TemplateData | undefined {
  const { saveTemplateSwitcher, frequentTemplateSwitcher } = selectPaymentEntry(getState(), page.id)
  return saveTemplateSwitcher ? { ...templateOn(page), frequent: frequentTemplateSwitcher } : undefined
}

/** Saves a template of a payment that the bank has. Without a name it is called after who was paid. */
export async function keepTemplate(page: PaymentPage, { name, ...template }: TemplateData): Promise<void> {
  const { fio, orgName, toName, to }: FormValues = { ...template.model }
  const target = findProductById(getStringValue(to))
  const payee = getStringValue(fio || orgName || toName) || (target && getProductTitle(target))
  const ownName = payee || localizeText(page.title)
  const data = { ...template, name: name.trim() || (await freeTemplateName(ownName)) }
  await tellTemplateOutcome(page.title, 'save', await transferCommonActions.saveReqsTemplate({ pageId: page.id, data }))
}

/** Asks for a name and saves a payment that was already made as a template. The page's form is empty by then. */
export async function savePaidTemplate(page: PaymentPage, { name, model }: TemplateData): Promise<void> {
  const texts = { title: localize('payments/saveTemplate'), text: localize('payments/typeTemplateName2') }
  const typed = await popupService.showPrompt(texts).catch(() => undefined)
  if (typed === undefined) return
  await keepTemplate(page, { name: typed.trim() || name, model })
}

export async function updateTemplate(page: PaymentPage, templateId: string): Promise<void> {
  if (isTemplateUnchanged(page, getState())) return
  const request = { pageId: page.id, templateId, data: templateOn(page) }
  await tellTemplateOutcome(page.title, 'update', await transferCommonActions.updateTemplate(request))
}

export async function removeTemplate(page: PaymentPage, templateId: string): Promise<void> {
  const isSure = await popupService.askYesOrNo({
    text: localize('templates/confirm/delete'),
    confirm: localize('common/delete'),
  })
  if (!isSure) return
  const isDone = await tellTemplateOutcome(page.title, 'remove', await transferCommonActions.removeTemplate(templateId))
  if (isDone) navigation.move(getState().app.mobile ? '/templates/payments' : '/templates/services')
}
