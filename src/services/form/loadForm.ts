import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { periodicPaymentActions } from '@/payments/periodic/scheduleSlice'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { autoPaymentFormActions } from '../auto/autoPaymentForm'
import { buildFirstStep } from './buildSteps'
import { fromOperation, fromQrCode, fromTemplate, type ServiceTemplate } from './prefill'
import { dictionaryData } from './prepareFields'
import { type ServiceStepResponse, serviceStepPath, type Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import { type ServiceEntry, servicePaymentActions, withoutDefaults } from './servicePaymentSlice'
import { favouriteSourceId, isServiceSource, sourceData } from './serviceSources'
import { sharedValues } from './sharedValues'

const { additionalFields: own, periodPaymentId } = servicePaymentFieldNames
const takeTurn = takeTurns()
let isNewestForm = () => false

/** Returns a function that tells whether the current form is still open: neither loaded again nor left. */
export const sameForm = (): (() => boolean) => isNewestForm

const readOperation = (id: string | undefined) =>
  id ? apiClient.get<OperationDocument>(path`v1/operations/${id}`) : undefined

async function readForm(entry: ServiceEntry, typed: Values | undefined) {
  const { serviceId = '', templateId, invoiceId, fsgChargeId, qrData } = entry
  const data = invoiceId ? { chargeId: invoiceId, fsgChargeId } : { serviceId, fsgChargeId }
  const [service, answer, saved, template, repeated, changed] = await Promise.all([
    apiClient.get<ServiceRecord>(path`v1/services/${serviceId}`),
    apiClient.post<ServiceStepResponse>(serviceStepPath, { data }),
    typed ? {} : sharedValues.read(entry),
    templateId ? apiClient.get<ServiceTemplate>(path`v1/templates/${templateId}`) : undefined,
    readOperation(entry.paymentId),
    readOperation(entry.changeId),
    fetchData([...sourceData, ...dictionaryData, dataIds.TRUSTED_RECIPIENTS]),
  ])
  const state = getState()
  // A source that can't be changed must be one that can pay.
  const pageData = isServiceSource(entry.sourceId, state) ? entry : { ...entry, sourceId: undefined }
  const step = buildFirstStep(answer, saved, { service, pageData })
  const form = { service, pageData, templateName: template?.name }
  if (!step) return { form: { ...form, firstStep: undefined }, changed }

  const filled = {
    ...step.values,
    ...(template && fromTemplate(template, step)),
    ...(repeated && fromOperation(repeated, step)),
    ...(changed && fromOperation(changed, step, true)),
    ...(qrData && fromQrCode(qrData, step)),
    ...typed,
  }
  const sources = [pageData.sourceId, typed?.[own.from], !changed && favouriteSourceId(state), filled[own.from]]
  const values = { ...filled, [own.from]: sources.find(id => isServiceSource(id, state)) }
  return { form: { ...form, firstStep: { ...step, values } }, changed }
}

/** Loads the first step and fills it from what the page was opened with, then with what was `typed` before. */
export async function initialize(entry: ServiceEntry, typed?: Values): Promise<void> {
  const isNewest = takeTurn()
  isNewestForm = isNewest
  sharedValues.stop(entry)
  servicePaymentActions.startFetch(entry)
  if (!typed) periodicPaymentActions.setInitial(periodPaymentId)
  try {
    const { form, changed } = await readForm(entry, typed)
    if (!isNewest()) return
    if (!typed) autoPaymentFormActions.setData(changed?.autoPayment ?? {})
    servicePaymentActions.setServiceData.secretly(form)
    if (form.firstStep) sharedValues.start(entry)
  } catch (error) {
    console.error(error)
    if (isNewest()) servicePaymentActions.setError()
  }
}

/** Starts again from the first step. What the customer has entered stays, unless a bill has filled the form. */
export function loadAgain(): Promise<void> {
  const { pageData, values, fields } = getState().servicePayment
  const { [own.commission]: _, ...typed } = withoutDefaults(values, fields)
  return initialize(pageData, pageData.invoiceId || pageData.fsgChargeId ? { [own.from]: typed[own.from] } : typed)
}

/** Called when the page is left. Answers that arrive later are dropped. */
export function closeForm() {
  takeTurn()
  servicePaymentActions.resetState()
}
