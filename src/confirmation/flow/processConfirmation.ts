import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { resetFetchTimers } from '@/core/data/fetchData'
import { buildTypes, globals } from '@/core/globals'
import { omniSync } from '@/core/omni/omniSync'
import { sessionService } from '@/core/session/sessionService'
import type { DeferredAction } from '@/core/store/action'
import { sameCustomer } from '@/core/store/reset'
import { dispatch, getState } from '@/core/store/store'
import type { ConfirmationItem } from '@/documents/rows'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { confirmationActions } from '../confirmationSlice'
import { setShouldUpdate } from '../historyIsStale'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '../records'
import { buildRows } from './buildRows'
import { failureOf, isOutcomeUnknown, tellAfterSession, tellFailure } from './failure'
import { sendStep } from './sendToSign'
import { signingMark } from './signingMark'
import { waitForFinalStatus, waitForOutcome } from './statusWait'
import { isLocked, leavesOpen, stepOf } from './stepOf'

const isDevelopment = globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT

/** A connection may die without a word. */
const longestAnswer = 120_000

const { checkOperationInProgress, setInProgress, setType, closeConfirmationDialog, showConfirmationDialog } =
  confirmationActions

interface Judged {
  readonly params: ConfirmationRequest
  readonly answer: ConfirmationResponse
}

/** The bank has answered: what goes wrong in the page's own code from here on is no failure of the document. */
async function call<Args extends readonly unknown[], Result>(
  callback: ((...args: Args) => Result) | undefined,
  ...args: Args
) {
  try {
    return await callback?.(...args)
  } catch (error) {
    console.error(error)
    return undefined
  }
}

function withinLimit<Answer>(request: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new HttpError('No answer', { type: 'timeout' })), longestAnswer)
    const settle =
      <Outcome>(end: (outcome: Outcome) => void) =>
      (outcome: Outcome) => {
        clearTimeout(timer)
        end(outcome)
      }
    request.then(settle(resolve), settle(reject))
  })
}

const giveBack = ({ shared }: ConfirmationRequest) => {
  if (shared) omniSync.giveBack(shared)
}

/** Tells the page, once, that nothing more has to be signed: the answer leads to the result. */
function noteSigned({ params, answer }: Judged): Judged {
  const isSigned = stepOf(params, answer) === 'success' && Boolean(answer.result || answer.confirm)
  if (!params.onSigned || !isSigned) return { params, answer }
  void call(params.onSigned)
  giveBack(params)
  return { params: { ...params, onSigned: undefined }, answer }
}

async function learnAnswer(params: ConfirmationRequest, request: Promise<ConfirmationResponse>): Promise<Judged> {
  const isSameCustomer = sameCustomer()
  const learn = (judged: Judged) => (isSameCustomer() ? noteSigned(judged) : judged)
  const answer = (await withinLimit(request)) ?? {}
  // The server answers with an empty list when it gave up waiting for the bank's systems.
  if (Array.isArray(answer)) throw new HttpError('The bank is still busy', { type: 'timeout' })
  let learned = learn({ params, answer })
  if (answer.needWaitOmni) {
    if (!answer.finalStateTimeout) throw new HttpError('Не указано время таймаута finalStateTimeout для needWaitOmni')
    learned = learn(await waitForOutcome(learned))
  }
  if (params.type === 'doc' && leavesOpen(learned.params, learned.answer))
    throw new HttpError('The answer says nothing')
  return learned
}

/** No page gets to call this a failure. The lists in which the customer is sent to look must not be those from before. */
function warn(params: ConfirmationRequest, failure: ConfirmationFailure) {
  const read = tellFailure(failure, { title: params.title })
  setShouldUpdate()
  resetFetchTimers()
  void call(params.onClose)
  return read
}

/** Ends when the customer has been told. */
function refuse(params: ConfirmationRequest, failure: unknown): Promise<unknown> {
  const toTell = failureOf(params, failure)
  const told = toTell.isOutcomeUnknown ? warn(params, toTell) : call(params.onError ?? tellFailure, toTell)
  closeConfirmationDialog(params)
  return told
}

async function acceptLock({ params, answer }: Judged) {
  closeConfirmationDialog(params)
  void call(params.onLocked ?? params.onClose, answer)
  // A sign-out takes open alerts with it, so that it comes first.
  if (answer.userLocked && getState().app.userIsAuthorized) await sessionService.userSignOut()
  const title = localize('popup/error')
  void popupService.showAlert({ iconType: 'error', title, text: answer.messages, preventBubbling: true })
}

function show({ params, answer }: Judged, reqs: readonly ConfirmationItem[]) {
  showConfirmationDialog({ params, response: answer, reqs })
  const { waitForFinalStatusUpdate, finalStatus, onOmniStarted } = params
  if (!waitForFinalStatusUpdate || !answer.docId || answer.timeout || finalStatus) return
  if (stepOf(params, answer) !== 'success') return
  void call(onOmniStarted)
  void waitForFinalStatus({ params, answer })
}

function sendSensitiveData({ params, answer }: Judged) {
  checkOperationInProgress()
  const data = { confirmToken: answer.confirm?.confirmToken, sensitiveData: params.sensitiveData?.() }
  const request = sendStep(() => apiClient.post('v1/confirm/sensitive', { data }), params)
  void dispatch(processConfirmation({ ...params, request }))
  void call(params.onSuccess, answer)
}

/** Does what an answer means: the first rule that applies. */
function judge({ params, answer }: Judged, reqs: readonly ConfirmationItem[]) {
  const { confirm, userId, result } = answer
  const step = confirm?.confirmType
  if (step === 'accept') {
    void call(params.onAccept, answer)
    confirmationActions.confirmAccept()
    return
  }
  if (isLocked(answer)) void acceptLock({ params, answer })
  else if (step === 'nextServiceParams') void call(params.onNextParams, answer)
  else if (step === 'sensitive') sendSensitiveData({ params, answer })
  else if (userId || (result === true && params.operationType === 'push')) {
    if (userId && params.operationType === 'payment') setShouldUpdate()
    closeConfirmationDialog(params)
    void call(params.onSuccess, answer)
  } else if (step === 'actionError') void call(params.onError, answer)
  else if (confirm || result) show({ params, answer }, reqs)
  else void refuse(params, answer)
  void call(params.successFinishCallBack)
}

/** Learns the answer and all that its step needs, and gives what is to be done about it. */
async function runExchange(given: ConfirmationRequest, request: Promise<ConfirmationResponse>): Promise<() => void> {
  const isSameCustomer = sameCustomer()
  const { loaderId } = given
  const mark = given.type === 'doc' ? signingMark() : undefined
  confirmationActions.waitingOmni(true)
  AppLoader.showPageLoader(loaderId)

  let judged: Judged
  try {
    judged = await learnAnswer(given, request)
    if (isSameCustomer()) giveBack(given)
  } catch (error) {
    // What the bank may have signed stays away from other devices, and marked until the warning has been read.
    if (!isOutcomeUnknown(error)) {
      mark?.clear()
      if (isSameCustomer()) giveBack(given)
    }
    // The browser lists failed requests by itself.
    if (isDevelopment && !(error instanceof HttpError)) console.error(error)
    await AppLoader.hidePageLoader(loaderId)
    return () => {
      if (!isSameCustomer()) tellAfterSession(given, { failure: error })
      else void refuse(given, error).then(() => isOutcomeUnknown(error) && mark?.clear())
    }
  }

  const step = { params: judged.params, response: judged.answer }
  const staysLoading = step.params.hideLoaderOnSuccess === false && step.response.result === true
  const loaderGone = staysLoading ? undefined : AppLoader.hidePageLoader(loaderId)
  const goesOn = !step.params.onBeforeNextStep || (await call(step.params.onBeforeNextStep, step))
  const { params, response: answer } = typeof goesOn === 'object' ? goesOn : step
  const reqs = goesOn && isSameCustomer() ? await buildRows(params, answer) : []
  await loaderGone
  return () => {
    // Only now does the customer learn of the answer.
    mark?.clear()
    if (!isSameCustomer()) return tellAfterSession(params, { answer })
    if (!goesOn) return
    const isStart = Boolean(answer.confirm || answer.userId || answer.result)
    if (isStart) void call(params.onStart)
    judge({ params: isStart ? { ...params, onStart: undefined } : params, answer }, reqs)
  }
}

/**
 * The one road of a document, a sign-in or a sensitive setting: waits for the answer to the request that was sent,
 * and shows the next step, the result or what went wrong. Who starts it has taken the mark with
 * `checkOperationInProgress`, or sends with `sendDocument`; it is free again as soon as the answer can be dealt with,
 * since the next step takes it anew.
 */
export const processConfirmation =
  (params?: ConfirmationRequest): DeferredAction<Promise<void>> =>
  async () => {
    const isSameCustomer = sameCustomer()
    const free = () => {
      if (!isSameCustomer()) return
      setType(null)
      setInProgress(false)
    }
    if (params?.isQuestionnaireStepNeeded) {
      free()
      showConfirmationDialog({ params, response: params.response })
    } else if (params?.request) {
      const act = await runExchange(params, params.request).finally(free)
      act()
    }
  }
