import { apiClient } from '@/core/api/apiClient'
import { appStore, getState } from '@/core/store/store'
import type { TransferCommission } from '@/documents/documentRecords'
import { serviceStepPath } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import { getPreparedDataForServicePayment } from './servicePaymentRequest'
import { selectForms, selectOpenForm, servicePaymentActions } from './servicePaymentSlice'

type Answer = TransferCommission & { readonly result?: boolean }

/** Between an answer and the next question, in milliseconds. */
const pause = 300

/** The data that the fee depends on. Undefined while the form is not valid. */
function currentQuestion() {
  const state = getState()
  if (!state.app.userIsAuthorized || !selectOpenForm(state).valuesIsValid) return undefined
  const { data } = getPreparedDataForServicePayment(selectForms(state))
  return { data, text: JSON.stringify(data) }
}

function store(commission: TransferCommission) {
  const shown = getState().servicePayment.ownValues[servicePaymentFieldNames.additionalFields.commission]
  if (JSON.stringify(shown ?? {}) !== JSON.stringify(commission)) servicePaymentActions.setCommission(commission)
}

/** Keeps the fee of the loaded form up to date, one question at a time. Returns a function that stops it. */
export function serviceCommissionPoll(): () => void {
  let answeredText: string | undefined
  let isWaiting = false
  let isStopped = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function ask({ data, text }: NonNullable<ReturnType<typeof currentQuestion>>) {
    isWaiting = true
    const answer = await apiClient.post<Answer>(`${serviceStepPath}/commission`, { data }).catch(() => undefined)
    if (isStopped) return
    const isCurrent = currentQuestion()?.text === text
    answeredText = answer && isCurrent ? text : undefined
    store(answer?.result && isCurrent ? answer : {})
    timer = setTimeout(() => {
      isWaiting = false
      // A failed question is repeated only at the next change of the state.
      if (currentQuestion()?.text !== text || !isCurrent || answer) check()
    }, pause + 1)
  }

  function check() {
    const question = currentQuestion()
    if (!question) {
      answeredText = undefined
      store({})
    } else if (!isWaiting && question.text !== answeredText && Object.keys(question.data.fieldValues).length > 0) {
      void ask(question)
    }
  }

  const unsubscribe = appStore.subscribe(check)
  check()
  return () => {
    isStopped = true
    clearTimeout(timer)
    unsubscribe()
  }
}
