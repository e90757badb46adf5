import { asFailure, isBankSilent, tellFailure, tellSilence } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { sendDocument } from '@/confirmation/sendDocument'
import { givenAddress } from '@/core/address'
import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { clientRegistrationStates } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { isEmpty } from '@/core/utils/values'
import type { ConfirmationItem } from '@/documents/rows'
import { asText } from '@/forms/state/useField'
import { asServerDate } from '@/i18n/dates/days'
import { date } from '@/i18n/dates/format'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import { localize } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { documentUrls } from '@/ui/documents/documentUrls'
import { updateClientRegistrationState } from './clientRegistrationState'
import { type Fatca, type FatcaQuestion, questionsOf, sentAnswerOf, withFields } from './fatcaModel'

const fatcaPath = 'v1/clientregistration/fatca'

let saving: Promise<unknown> = Promise.resolve()

/** Waits until the answers of a dialog that has just closed are saved, so that the next dialog finds them. */
export async function fetchFatca() {
  await saving
  return withFields((await apiClient.get<Fatca | null>(fatcaPath)) ?? {})
}

/** Tells the person if the bank has not taken the answers, and gives false. */
export function saveFatca(data: Fatca): Promise<boolean> {
  if (!getState().app.userIsAuthorized) return Promise.resolve(false)
  const saved = apiClient
    .post<ConfirmationResponse>(fatcaPath, { data, alwaysResolve: true })
    .then(({ error, response }) => {
      if (response?.result) return true
      if (getState().app.userIsAuthorized)
        void tellFailure(asFailure(response ?? error), { otherwise: localizeText('registration/fatcaError') })
      return false
    })
  saving = saved
  return saved
}

export const contractAddress = () => documentUrls.fileUrl('v1/clientregistration/contractpdf')

/**
 * The API client reports every answer that is not JSON as an error. The contract is such an answer; an HTML page comes
 * from a proxy.
 */
const isDocument = (error: unknown) =>
  error instanceof HttpError && error.status === 200 && !error.response?.headers.get('Content-Type')?.includes('html')

/** Checks that the contract can be opened before it is signed. Tells the person if it can't, and fails without an answer. */
export async function checkContract(): Promise<boolean> {
  const { error, response } = await apiClient.get<ConfirmationResponse | null>(contractAddress(), {
    alwaysResolve: true,
  })
  if (error ? isDocument(error) : response?.result !== false) return true
  if (isBankSilent(error)) throw error
  void tellFailure(asFailure(response ?? error), { otherwise: localizeText('registration/contractNotFound') })
  return false
}

const rowOf = (question: FatcaQuestion): ConfirmationItem => ({
  header: question.text,
  info: [sentAnswerOf(question, question.answer)].flat().join(', ') || '—',
})

function rowsOf({ model }: ConfirmationResponse): readonly ConfirmationItem[] {
  if (!model) return []
  const fatca: Fatca = isRecord(model.fatcaModel) ? model.fatcaModel : {}
  const link = [{ href: givenAddress(contractAddress()), text: localize('registration/viewContract') }]
  return [
    ...(model.docNumber ? [{ header: localize('registration/docNumber'), info: asText(model.docNumber) }] : []),
    { header: localize('registration/docDate'), info: date(asServerDate(model.docDate), DATE_FULL_FORMAT) },
    { header: localize('registration/contract'), link },
    ...questionsOf(fatca).flatMap(question => [
      rowOf(question),
      // Only those that were asked have an answer.
      ...(question.childs ?? []).filter(({ answer }) => !isEmpty(answer)).map(rowOf),
    ]),
  ]
}

async function isApplied() {
  await fetchData([{ id: dataIds.CLIENT_REGISTRATION_STATE, forced: true }])
  const { value } = selectData(dataIds.CLIENT_REGISTRATION_STATE)(getState())
  return value === clientRegistrationStates.APPLICATION_SENT
}

/** `onTaken` is called when the bank has the application. Until then it can be sent again. */
export const sendApplication = (fatca: Fatca | undefined, onTaken?: () => void) =>
  sendDocument({
    title: localize('registration/clientregistrationapplication'),
    successText: localize('common/requestAccepted'),
    reqs: rowsOf,
    form: null,
    build: () => (fatca ? { fatcaModel: withFields(fatca) } : {}),
    send: data => apiClient.post('v1/clientregistration/applications', { data }),
    onStart: onTaken,
    onSigned: () => updateClientRegistrationState(clientRegistrationStates.APPLICATION_SENT),
    // Whether the bank has it is read from the person's state.
    isQuestion: true,
    async onError(failure) {
      if (!isBankSilent(failure)) return tellFailure(failure, { otherwise: localizeText('registration/fatcaError') })
      await tellSilence()
      if (await isApplied()) onTaken?.()
    },
    onClose: isApplied,
  })
