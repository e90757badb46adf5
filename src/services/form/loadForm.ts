import { isReadableRefusal } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { omniSync } from '@/core/omni/omniSync'
import { recordOf } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { isSchedule, periodicPaymentActions } from '@/payments/periodic/scheduleSlice'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { autoPaymentFormActions } from '../auto/autoPaymentForm'
import { buildFirstStep } from './buildSteps'
import { fromLastPayment, fromOperation, fromQrCode, fromTemplate, type ServiceTemplate } from './prefill'
import { dictionaryData } from './prepareFields'
import { type ServiceStepResponse, serviceStepPath, type Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import { type ServiceEntry, servicePaymentActions, withoutDefaults } from './servicePaymentSlice'
import { favouriteSourceId, isServiceSource, sourceData } from './serviceSources'
import { nothingSaved, serviceDraft, sharedValues } from './sharedValues'

const { additionalFields: own, periodPaymentId } = servicePaymentFieldNames
const takeTurn = takeTurns()
let isNewestForm = () => false

/** Returns a function that tells whether the current form is still open: neither loaded again nor left. */
export const sameForm = (): (() => boolean) => isNewestForm

const readOperation = (id: string | undefined) =>
  id ? apiClient.get<OperationDocument>(path`v1/operations/${id}`).then(recordOf) : undefined

/** The newest payment to the provider. The form does without it if it can't be read. */
async function readLastPayment(serviceId: string): Promise<OperationDocument | undefined> {
  const data = { type: 'SERVICE', _limit: 100 }
  const answer = await apiClient
    .get<{ readonly list?: readonly OperationDocument[] }>('v1/operations', { data })
    .catch(() => undefined)
  return answer?.list?.find(operation => operation.serviceId === serviceId)
}

/** The provider takes payments, but perhaps not for this bill: it may be paid already. */
const refusalOf = ({ invoiceId, fsgChargeId }: ServiceEntry, { messages }: Pick<ServiceStepResponse, 'messages'>) =>
  invoiceId || fsgChargeId ? messages?.join(' ') : undefined

async function readForm(entry: ServiceEntry, typed: Values | undefined) {
  const { serviceId = '', templateId, invoiceId, fsgChargeId, qrData } = entry
  const data = invoiceId ? { chargeId: invoiceId, fsgChargeId } : { serviceId, fsgChargeId }
  const isFilledIn = typed || templateId || invoiceId || fsgChargeId || qrData || entry.paymentId || entry.changeId
  const [service, answer, saved, template, repeated, changed, last] = await Promise.all([
    apiClient.get<ServiceRecord>(path`v1/services/${serviceId}`).then(recordOf),
    apiClient.post<ServiceStepResponse>(serviceStepPath, { data }),
    typed ? nothingSaved : sharedValues.read(entry),
    templateId ? apiClient.get<ServiceTemplate>(path`v1/templates/${templateId}`).then(recordOf) : undefined,
    readOperation(entry.paymentId),
    readOperation(entry.changeId),
    isFilledIn ? undefined : readLastPayment(serviceId),
    fetchData([...sourceData, ...dictionaryData, dataIds.TRUSTED_RECIPIENTS]),
  ])
  const state = getState()
  // A source that can't be changed must be one that can pay.
  const pageData = isServiceSource(entry.sourceId, state) ? entry : { ...entry, sourceId: undefined }
  const step = buildFirstStep(answer, saved.values, { service, pageData })
  const form = { service, pageData, templateName: template?.name }
  if (!step) return { form: { ...form, firstStep: undefined, refusal: refusalOf(entry, answer) }, changed, saved }

  const filled = {
    ...step.values,
    ...(last && fromLastPayment(last, step)),
    ...(template && fromTemplate(template, step)),
    ...(repeated && fromOperation(repeated, step)),
    ...(changed && fromOperation(changed, step, true)),
    ...(qrData && fromQrCode(qrData, step)),
    ...typed,
  }
  const sources = [pageData.sourceId, typed?.[own.from], !changed && favouriteSourceId(state), filled[own.from]]
  const values = { ...filled, [own.from]: sources.find(id => isServiceSource(id, state)) }
  return { form: { ...form, firstStep: { ...step, values } }, changed, saved }
}

/** Loads the first step and fills it from what the page was opened with, then with what was `typed` before. */
export async function initialize(entry: ServiceEntry, typed?: Values): Promise<void> {
  const isNewest = takeTurn()
  isNewestForm = isNewest
  const draftId = typed && omniSync.draftAt(serviceDraft)?.id
  sharedValues.stop()
  servicePaymentActions.startFetch(entry)
  if (!typed) periodicPaymentActions.setInitial(periodPaymentId)
  try {
    const { form, changed, saved } = await readForm(entry, typed)
    if (!isNewest()) return
    if (!typed) autoPaymentFormActions.setData(changed?.autoPayment ?? {})
    servicePaymentActions.setServiceData.secretly(form)
    if (isSchedule(saved.schedule)) periodicPaymentActions.resume({ id: periodPaymentId, schedule: saved.schedule })
    if (form.firstStep) sharedValues.start(entry, draftId ?? saved.id)
  } catch (error) {
    console.error(error)
    if (!isNewest()) return
    if (error instanceof HttpError && isReadableRefusal(error))
      servicePaymentActions.setRefused(refusalOf(entry, error))
    else servicePaymentActions.setError()
  }
}

/** Starts again from the first step. What the customer has entered stays, unless a bill has filled the form. */
export function loadAgain(): Promise<void> {
  const { pageData, values, fields } = getState().servicePayment
  const { [own.commission]: _, ...typed } = withoutDefaults(values, fields)
  return initialize(pageData, pageData.invoiceId || pageData.fsgChargeId ? { [own.from]: typed[own.from] } : typed)
}

/**
 * Called when the customer looks at the page again. The bank doesn't tell of changes in a provider's form, so this is the
 * moment to show what they have entered on another device, unless they have changed something here.
 */
export async function catchUp(): Promise<void> {
  const isSame = sameForm()
  const { pageData, stepFields } = getState().servicePayment
  const isAtStart = () => stepFields === getState().servicePayment.stepFields && stepFields.length === 1
  const isPaying = () => getState().servicePayment.payInProgress
  if (!isAtStart() || isPaying() || !(await sharedValues.hasChanged(pageData))) return
  if (isSame() && isAtStart() && !isPaying()) await initialize(pageData)
}

/** Called when the page is left. Answers that arrive later are dropped. */
export function closeForm() {
  takeTurn()
  sharedValues.stop()
  servicePaymentActions.resetState()
}
