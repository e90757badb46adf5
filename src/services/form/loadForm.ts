import { isReadableRefusal } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { recordOf } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { periodicPaymentActions } from '@/payments/periodic/scheduleSlice'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { AppLoader } from '@/platform/loader/appLoader'
import { autoPaymentFormActions } from '../auto/autoPaymentForm'
import { buildFirstStep } from './buildSteps'
import { fromLastPayment, fromOperation, fromQrCode, fromTemplate, type ServiceTemplate } from './prefill'
import { dictionaryData } from './prepareFields'
import { type ServiceStepResponse, serviceStepPath } from './serviceFields'
import { isPlain, selectEntered, serviceDraft } from './serviceForm'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import { type ServiceEntry, servicePaymentActions } from './servicePaymentSlice'
import { isServiceSource, sourceData, usualSource } from './serviceSources'

const { additionalFields: own, periodPaymentId } = servicePaymentFieldNames
const loaderId = 'servicePayment.load'
const takeTurn = takeTurns()
let isNewestForm = () => false

/** Returns a function that tells whether the current form is still open: neither loaded again nor left. */
export const sameForm = (): (() => boolean) => isNewestForm

const readOperation = (id: string | undefined) =>
  id ? apiClient.get<OperationDocument>(path`v1/operations/${id}`).then(recordOf) : undefined

/** The newest payment to the provider. The form does without it if it can't be read. */
async function readLastPayment(serviceId: string | undefined): Promise<OperationDocument | undefined> {
  const data = { type: 'SERVICE', _limit: 100 }
  const answer = await apiClient
    .get<{ readonly list?: readonly OperationDocument[] }>('v1/operations', { data })
    .catch(() => undefined)
  return answer?.list?.find(operation => operation.serviceId === serviceId)
}

/** The provider takes payments, but perhaps not for this bill: it may be paid already. */
const refusalOf = ({ invoiceId, fsgChargeId }: ServiceEntry, { messages }: Pick<ServiceStepResponse, 'messages'>) =>
  invoiceId || fsgChargeId ? messages?.join(' ') : undefined

async function readForm(entry: ServiceEntry, isAgain = false) {
  const { serviceId = '', templateId, invoiceId, fsgChargeId, qrData } = entry
  const data = invoiceId ? { chargeId: invoiceId, fsgChargeId } : { serviceId, fsgChargeId }
  const [service, answer, template, repeated, changed] = await Promise.all([
    apiClient.get<ServiceRecord>(path`v1/services/${serviceId}`).then(recordOf),
    apiClient.post<ServiceStepResponse>(serviceStepPath, { data }),
    templateId ? apiClient.get<ServiceTemplate>(path`v1/templates/${templateId}`).then(recordOf) : undefined,
    readOperation(entry.paymentId),
    readOperation(entry.changeId),
    isAgain ? undefined : serviceDraft.read(entry),
    fetchData([...sourceData, ...dictionaryData, dataIds.TRUSTED_RECIPIENTS]),
  ])
  // A source that can't be changed must be one that can pay.
  const pageData = isServiceSource(entry.sourceId, getState()) ? entry : { ...entry, sourceId: undefined }
  const firstStep = buildFirstStep(answer, { service, pageData })
  const refusal = firstStep ? undefined : refusalOf(entry, answer)
  const form = { service, pageData, templateName: template?.name, firstStep, refusal }
  const brought = firstStep && {
    ...(template && fromTemplate(template, firstStep)),
    ...(repeated && fromOperation(repeated, firstStep)),
    ...(changed && fromOperation(changed, firstStep, true)),
    ...(qrData && fromQrCode(qrData, firstStep)),
  }
  return { form, brought, changed }
}

type ReadForm = Awaited<ReturnType<typeof readForm>>

/** What the customer has entered stays. A form in which there is nothing yet gets what was `brought`. */
function fill({ form: { pageData }, brought = {}, changed }: ReadForm, isBegun: boolean) {
  const state = getState()
  const entered = isBegun ? selectEntered(state) : undefined
  const usual = changed ? {} : usualSource(state)
  const saved = brought[own.from]
  const sources = [pageData.sourceId, entered?.[own.from], ...(usual.replaces ? [usual.id, saved] : [saved, usual.id])]
  const source = { [own.from]: sources.find(id => isServiceSource(id, state)) }
  if (!entered) serviceDraft.fill({ ...brought, ...source })
  else if (entered[own.from] !== source[own.from]) serviceDraft.enter(source)
}

/** The form doesn't wait for the last payment, which may come when the customer has already begun. */
async function fillFromLastPayment(reading: ReturnType<typeof readLastPayment>, { firstStep }: ReadForm['form']) {
  const isSame = sameForm()
  const last = await reading
  if (!last || !firstStep || !isSame() || serviceDraft.isBegun()) return
  serviceDraft.fill({ ...selectEntered(getState()), ...fromLastPayment(last, firstStep) })
}

/** Loads the first step and fills it from the customer's draft, or from what the page was opened with. */
export async function initialize(entry: ServiceEntry): Promise<void> {
  const isNewest = takeTurn()
  isNewestForm = isNewest
  serviceDraft.close()
  serviceDraft.open(entry)
  servicePaymentActions.startFetch(entry)
  periodicPaymentActions.setInitial(periodPaymentId)
  const lastPayment = isPlain(entry) ? readLastPayment(entry.serviceId) : undefined
  try {
    const read = await readForm(entry)
    if (!isNewest()) return
    autoPaymentFormActions.setData(read.changed?.autoPayment ?? {})
    fill(read, serviceDraft.isBegun())
    servicePaymentActions.setServiceData.secretly(read.form)
    if (lastPayment) void fillFromLastPayment(lastPayment, read.form)
  } catch (error) {
    console.error(error)
    if (!isNewest()) return
    if (error instanceof HttpError && isReadableRefusal(error))
      servicePaymentActions.setRefused(refusalOf(entry, error))
    else servicePaymentActions.setError()
  }
}

/** Starts again from the first step, with all that the form holds. Fails, and changes nothing, without an answer. */
export async function loadAgain(): Promise<void> {
  const isSame = sameForm()
  const { pageData } = getState().servicePayment
  AppLoader.showPageLoader(loaderId)
  const read = await readForm(pageData, true).finally(() => void AppLoader.hidePageLoader(loaderId))
  if (!isSame()) return
  isNewestForm = takeTurn()
  const { ownValues, newTemplateName, frequent } = getState().servicePayment
  servicePaymentActions.startFetch(pageData)
  fill(read, true)
  servicePaymentActions.setOwnValues.secretly(ownValues)
  servicePaymentActions.setNewTemplateName(newTemplateName)
  servicePaymentActions.setFrequent(frequent)
  servicePaymentActions.setServiceData.secretly(read.form)
}

/** Called when the page is left. Answers that arrive later are dropped. */
export function closeForm() {
  takeTurn()
  serviceDraft.close()
  servicePaymentActions.resetState()
}
