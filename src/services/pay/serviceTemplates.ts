import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { getStringValue } from '@/core/utils/values'
import { localize } from '@/i18n/localize'
import { freeTemplateName } from '@/payments/templates/freeTemplateName'
import { type TemplateOperation, tellTemplateOutcome } from '@/payments/templates/templateOutcome'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { firstPartOf, type Values } from '../form/serviceFields'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { getPreparedDataForServicePayment } from '../form/servicePaymentRequest'
import { selectForms, selectOpenForm, servicePaymentActions } from '../form/servicePaymentSlice'
import type { PlainReply } from '../outcomeOf'
import { exclusively } from './steps'

const header = 'templates/action/header'

const rights = {
  save: ['templateCreateService', 'templates/action/save/noRights'],
  update: ['templateEditService', 'templates/action/rename/noRights'],
  remove: ['templateDeleteService', 'templates/action/delete/noRights'],
} as const

const ifAllowed = (operation: TemplateOperation, run: (isSameForm: () => boolean) => Promise<void>) => () =>
  exclusively(async isSameForm => {
    const [service, refusal] = rights[operation]
    if (selectData(dataIds.USER_SERVICES)(getState())[service]) await run(isSameForm)
    else await popupService.showAlert({ title: localize(header), text: localize(refusal) })
  })

const failed = (): PlainReply & { readonly templateId?: string } => ({ result: false })

function templateModel() {
  const { data, amount } = getPreparedDataForServicePayment(selectForms(getState()), true)
  return { ...data, amount }
}

/** An id with an empty third part is the template's own name of a field, and takes what the form's field holds. */
function withCurrentValues(values: Values): Values {
  const thirdPartOf = (id: string) => id.split(';')[2]
  const currentIdOf = (id: string) =>
    Object.keys(values).find(
      other => firstPartOf(other) === firstPartOf(id) && thirdPartOf(other) && thirdPartOf(other) !== '_null_',
    )
  return Object.fromEntries(
    Object.keys(values).map(id => [id, values[(thirdPartOf(id) === '_null_' && currentIdOf(id)) || id]]),
  )
}

interface NewTemplate {
  readonly name: string
  readonly frequent: boolean
  readonly model: ReturnType<typeof templateModel>
}

const post = (data: NewTemplate) =>
  apiClient.post<ReturnType<typeof failed>>('v1/templates2/transfers/service', { data }).catch(failed)

/** The template that the customer has switched on, to be kept with the payment. */
export function wantedTemplate(): NewTemplate | undefined {
  const { newTemplateName: name, frequent } = getState().servicePayment
  return name === undefined ? undefined : { name: name.trim(), frequent, model: templateModel() }
}

/** Saves that template once the bank has the payment. Without a name it is called after the provider. */
export async function keepTemplate(template: NewTemplate, provider: string): Promise<void> {
  const name = template.name || (await freeTemplateName(provider))
  await tellTemplateOutcome(header, 'save', await post({ ...template, name }))
}

export const newTemplate = ifAllowed('save', async isSameForm => {
  const { newTemplateName, frequent } = getState().servicePayment
  const name = getStringValue(newTemplateName)
  const reply = await post({ name, frequent, model: templateModel() })
  if (reply.result && isSameForm()) servicePaymentActions.setTemplateParameters({ id: reply.templateId, name })
  await tellTemplateOutcome(header, 'save', reply)
})

export const updateTemplate = ifAllowed('update', async isSameForm => {
  const { pageData, values } = selectOpenForm(getState())
  const { templateId: id = '' } = pageData
  const name = getStringValue(values[servicePaymentFieldNames.additionalFields.templateName])
  const model = templateModel()
  const data = { name, model: { ...model, fieldValues: withCurrentValues(model.fieldValues) } }
  const reply = await apiClient.put<PlainReply>(path`v1/templates/${id}`, { data }).catch(failed)
  if (reply.result && isSameForm()) servicePaymentActions.setTemplateParameters({ id, name })
  await tellTemplateOutcome(header, 'update', reply)
})

export const deleteTemplate = ifAllowed('remove', async isSameForm => {
  const { templateId = '' } = getState().servicePayment.pageData
  const isSure = await popupService.askYesOrNo({
    title: localize(header),
    text: localize('templates/confirm/delete'),
    confirm: localize('common/delete'),
  })
  if (!isSure) return
  const reply = await apiClient.delete<PlainReply>(path`v1/templates/${templateId}`).catch(failed)
  if ((await tellTemplateOutcome(header, 'remove', reply)) && isSameForm()) navigation.move('/templates/services')
})
