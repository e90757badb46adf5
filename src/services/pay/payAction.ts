import { sendDocument } from '@/confirmation/sendDocument'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { omniSync } from '@/core/omni/omniSync'
import { appStore, getState } from '@/core/store/store'
import { timeout } from '@/core/utils/timing/async'
import { getAutoPaymentType } from '@/documents/autoPaymentTypes'
import { DocType } from '@/documents/documentTypes'
import type { AutoPayment } from '@/documents/operationRecords'
import { historyReads } from '@/history/historyReads'
import { asApplication } from '@/history/schedule/autoPaymentActions'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { fastPaymentActions } from '@/payments/embedded/fastPaymentSlice'
import { asPlan } from '@/payments/periodic/plannedPayment'
import { periodicPaymentActions } from '@/payments/periodic/scheduleSlice'
import { goPageBack } from '@/platform/browserSteps'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { autoPaymentFormActions } from '../auto/autoPaymentForm'
import { initialize, loadAgain } from '../form/loadForm'
import { serviceStepPath } from '../form/serviceFields'
import { openServiceForm } from '../form/serviceForm'
import { servicePaymentFieldNames } from '../form/servicePaymentFieldNames'
import { getPreparedDataForServicePayment } from '../form/servicePaymentRequest'
import { type ServiceEntry, selectForms, selectHasSum, servicePaymentActions } from '../form/servicePaymentSlice'
import { selectPlan } from './plan'
import { keepTemplate, wantedTemplate } from './serviceTemplates'
import { exclusively, isBanksWord, makeNextStepFromResponse, tellPayError } from './steps'

interface PayOptions {
  /** Only a change of a city charge's form is sent. */
  readonly onchange?: boolean
  readonly paymentName?: string
  readonly autoPayment?: AutoPayment
}

function objection({ onchange }: PayOptions): TextKey | undefined {
  const isValid = servicePaymentActions.validateForm({ onchange })
  const { pageData } = getState().servicePayment
  if (pageData.templateId && !selectData(dataIds.USER_SERVICES)(getState()).TemplateBaseCreate)
    return 'serviceStore/action/pay/templateBasedPayNotAllowed'
  return isValid ? undefined : 'serviceStore/action/pay/validationFailed'
}

function textsOf({ autoPayment }: PayOptions, paymentName: unknown) {
  const { service } = getState().servicePayment
  const kind = autoPayment
    ? getAutoPaymentType(autoPayment.autoPaymentRequestType)
    : (service?.name ?? localizeText('serviceStore/confirmation/title'))
  const title = paymentName ? `${paymentName} (${kind})` : kind
  if (!autoPayment) {
    const plan = selectPlan(getState())
    return { title, successText: localize('serviceStore/confirmation/successText'), ...(plan && asPlan(plan)) }
  }
  // The bank's note on the document would replace a `statusNote`.
  const hint = service?.autoClientHint
  return { title, ...asApplication, beforeProcessedText: hint, afterProcessedText: hint }
}

/** Called once the bank has the payment, or may have it, so that neither the form nor its address offers it again. */
function forget({ templateId, sourceId, fsgChargeId }: ServiceEntry, isSigned: boolean) {
  servicePaymentActions.resetForm()
  autoPaymentFormActions.clearData()
  periodicPaymentActions.setInitial(servicePaymentFieldNames.periodPaymentId)
  void omniSync.lastSessionPage.clear()
  // A bill of «Город» has no form without its address, and the bank takes no second payment for it.
  const isTied = (templateId && isSigned) || sourceId || fsgChargeId
  if (!isTied) navigation.dropQuery()
}

/** Leads to the page from which the customer has opened the form, and ends when that is shown. */
function goWhereFrom(): Promise<unknown> {
  const { location } = getState().routing
  const left = new Promise<void>(resolve => {
    const stop = appStore.subscribe(() => {
      if (getState().routing.location === location) return
      stop()
      resolve()
    })
  })
  goPageBack(() => navigation.redirect('/services'))
  return Promise.race([left, timeout(1000)])
}

/** Leaves the page after a payment. A page that another screen has opened for a product stays and is loaded again. */
function leaveResult(entry: ServiceEntry, isSameForm: boolean) {
  if (!entry.sourceId) return goWhereFrom()
  if (isSameForm) void initialize(entry)
  fastPaymentActions.successPayment()
  historyReads.fetchForLeftMenu(true, true)
}

const send = (options: PayOptions) =>
  exclusively(async isSameForm => {
    const { pageData } = getState().servicePayment
    const { data } = getPreparedDataForServicePayment(selectForms(getState()), false, options)
    const template = wantedTemplate()
    const provider = getState().servicePayment.service?.name ?? localizeText('serviceStore/confirmation/title')
    let isInDoubt = false
    await sendDocument({
      operationId: DocType.service,
      operationType: 'payment',
      ...textsOf(options, data.paymentName),
      form: openServiceForm(),
      isQuestion: !selectHasSum(getState()),
      build: () => data,
      send: body => apiClient.post(serviceStepPath, { data: body }),
      onNextParams: answer => isSameForm() && makeNextStepFromResponse(answer),
      hasTemplate: template !== undefined,
      onSigned() {
        if (isSameForm()) forget(pageData, true)
        if (template) void keepTemplate(template, provider)
      },
      onDoubt() {
        isInDoubt = true
        if (isSameForm()) forget(pageData, false)
      },
      onSuccess: () => leaveResult(pageData, isSameForm()),
      onError: failure => {
        if (pageData.sourceId && isBanksWord(failure)) fastPaymentActions.closeDialog()
        return tellPayError(failure, isSameForm)
      },
      // The provider's steps are over, but what was typed for them stays.
      onClose: answer => void (!answer && !isInDoubt && isSameForm() && loadAgain().catch(console.error)),
    })
  })

/** Sends the whole form. The server answers with further fields, or asks to confirm the document. */
export async function payAction(options: PayOptions = {}): Promise<void> {
  if (getState().servicePayment.payInProgress) return
  const fault = objection(options)
  if (!fault) return send(options)
  await popupService.showAlert({ title: localize('serviceStore/action/pay/header'), text: localizeText(fault) })
}
