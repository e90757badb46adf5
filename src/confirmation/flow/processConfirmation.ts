import { apiClient } from '@/core/api/apiClient'
import { HttpError } from '@/core/api/httpError'
import { buildTypes, globals } from '@/core/globals'
import { omniSync } from '@/core/omni/omniSync'
import { ports } from '@/core/ports'
import { sessionService } from '@/core/session/sessionService'
import type { DeferredAction } from '@/core/store/action'
import { sameCustomer } from '@/core/store/reset'
import { dispatch, getState } from '@/core/store/store'
import type { ConfirmationItem } from '@/documents/rows'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { confirmationActions } from '../confirmationSlice'
import { distrustLists, setShouldUpdate } from '../historyIsStale'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from '../records'
import { buildRows } from './buildRows'
import {
  asFailure,
  DoubtfulRefusal,
  failureOf,
  isOutcomeUnknown,
  tellAfterSession,
  tellFailure,
  UnsentError,
} from './failure'
import { sendStep } from './sendToSign'
import { signingMark } from './signingMark'
import { waitForFinalStatus, waitForOutcome } from './statusWait'
import { isLocked, leavesOpen, stepOf } from './stepOf'

const isDevelopment = globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT

const { checkOperationInProgress, setInProgress, setType, closeConfirmationDialog, showConfirmationDialog } =
  confirmationActions

interface AnsweredRequest {
  readonly params: ConfirmationRequest
  readonly answer: ConfirmationResponse
}

/**
 * Calls a page's callback. The bank has answered by then, so that an error in the page's code doesn't fail the
 * document.
 */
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

/** A draft goes on while its document waits for a signature. After a refusal it stays on this device alone. */
function settleDraft({ params: { draft }, answer }: AnsweredRequest) {
  if (!draft) return
  if (answer.confirm) omniSync.giveBack(draft)
  else omniSync.detach(draft)
}

/** What the bank may have signed is never offered again, whatever came before. What it has refused stays on the form. */
function settleFailed({ form, draft, isQuestion, onDoubt }: ConfirmationRequest, failure: unknown) {
  if (isQuestion) return
  if (isOutcomeUnknown(failure) && !(failure instanceof DoubtfulRefusal)) {
    if (form) omniSync.empty({ ...form.draft, ...draft })
    void call(onDoubt)
  } else if (draft && failure instanceof UnsentError) omniSync.giveBack(draft)
  else if (draft) omniSync.detach(draft)
}

/** Empties the form and calls `onSigned`, once, if the answer leads to the result and nothing more has to be signed. */
function noteSigned({ params, answer }: AnsweredRequest): AnsweredRequest {
  const isSigned = stepOf(params, answer) === 'success' && Boolean(answer.result || answer.confirm)
  if (!isSigned) return { params, answer }
  const { form, draft, staysFilled, onSigned } = params
  if (draft) omniSync.detach(draft)
  if (!staysFilled) form?.reset()
  void call(onSigned)
  return { params: { ...params, onSigned: undefined, draft: undefined, form: undefined }, answer }
}

async function awaitAnswer(
  params: ConfirmationRequest,
  request: Promise<ConfirmationResponse>,
): Promise<AnsweredRequest> {
  const isSameCustomer = sameCustomer()
  const noteForSameCustomer = (answered: AnsweredRequest) => (isSameCustomer() ? noteSigned(answered) : answered)
  const answer = (await request) ?? {}
  // The server answers with an empty list when it gave up waiting for the bank's systems.
  if (Array.isArray(answer)) throw new HttpError('The bank is still busy', { type: 'timeout' })
  let answered = noteForSameCustomer({ params, answer })
  if (answer.needWaitOmni) {
    if (!answer.finalStateTimeout) throw new HttpError('Не указано время таймаута finalStateTimeout для needWaitOmni')
    answered = noteForSameCustomer(await waitForOutcome(answered))
  }
  if (params.type === 'doc' && leavesOpen(answered.params, answered.answer))
    throw new HttpError('The answer says nothing')
  return answered
}

/**
 * Tells the customer that the outcome is unknown; the page may not call it a failure. The lists in which the customer
 * is told to look are fetched again, since the old ones can't show the document.
 */
function warn(params: ConfirmationRequest, failure: ConfirmationFailure) {
  const read = tellFailure(failure, { title: params.title })
  distrustLists(read)
  void call(params.onClose)
  return read
}

/** Resolves when the customer has been told. */
function refuse(params: ConfirmationRequest, failure: unknown): Promise<unknown> {
  const toTell = failureOf(params, failure)
  const told = toTell.isOutcomeUnknown ? warn(params, toTell) : call(params.onError ?? tellFailure, toTell)
  closeConfirmationDialog(params)
  return told
}

async function acceptLock({ params, answer }: AnsweredRequest) {
  closeConfirmationDialog(params)
  void call(params.onLocked ?? params.onClose, answer)
  // A sign-out closes open alerts, so that it comes first.
  if (answer.userLocked && getState().app.userIsAuthorized) await sessionService.userSignOut()
  const title = localize('popup/error')
  void popupService.showAlert({ iconType: 'error', title, text: answer.messages, preventBubbling: true })
}

function show({ params, answer }: AnsweredRequest, reqs: readonly ConfirmationItem[]) {
  showConfirmationDialog({ params, response: answer, reqs })
  const { waitForFinalStatusUpdate, finalStatus, onOmniStarted } = params
  if (!waitForFinalStatusUpdate || !answer.docId || answer.timeout || finalStatus) return
  if (stepOf(params, answer) !== 'success') return
  void call(onOmniStarted)
  void waitForFinalStatus({ params, answer })
}

function sendSensitiveData({ params, answer }: AnsweredRequest) {
  checkOperationInProgress()
  const data = { confirmToken: answer.confirm?.confirmToken, sensitiveData: params.sensitiveData?.() }
  const request = sendStep(() => apiClient.post('v1/confirm/sensitive', { data }), params)
  void dispatch(processConfirmation({ ...params, request }))
  void call(params.onSuccess, answer)
}

/** Handles an answer by the first rule that applies. */
function handleAnswer({ params, answer }: AnsweredRequest, reqs: readonly ConfirmationItem[]) {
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

/** Waits for the answer and gets what its step needs. Returns a function that handles the answer. */
async function runExchange(given: ConfirmationRequest, request: Promise<ConfirmationResponse>): Promise<() => void> {
  const isSameCustomer = sameCustomer()
  const { loaderId } = given
  const mark = given.type === 'doc' ? signingMark() : undefined
  confirmationActions.waitingOmni(true)
  AppLoader.showPageLoader(loaderId)

  let answered: AnsweredRequest
  try {
    const { params, answer } = await awaitAnswer(given, request)
    answered = { params: { ...params, isQuestion: undefined }, answer }
    // Only a further step of a sign-in still needs it: a document's window was fetched before it was sent.
    if (answered.answer.confirm) await ports.fetchSigningWindow()
    if (isSameCustomer() && !given.isQuestion) settleDraft(answered)
  } catch (error) {
    // What the bank may have signed isn't given back to other devices, and stays marked until the warning is read.
    const maySign = isOutcomeUnknown(error) && !given.isQuestion
    if (!maySign) mark?.clear()
    if (isSameCustomer()) settleFailed(given, error)
    // The browser already logs failed requests, and an error with messages for the customer is no fault of the code.
    const isExpected = error instanceof HttpError || asFailure(error).messages
    if (isDevelopment && !isExpected) console.error(error)
    await AppLoader.hidePageLoader(loaderId)
    return () => {
      if (!isSameCustomer()) tellAfterSession(given, { failure: error })
      else void refuse(given, error).then(() => maySign && mark?.clear())
    }
  }

  const step = { params: answered.params, response: answered.answer }
  const staysLoading = step.params.hideLoaderOnSuccess === false && step.response.result === true
  const loaderGone = staysLoading ? undefined : AppLoader.hidePageLoader(loaderId)
  const goesOn = !step.params.onBeforeNextStep || (await call(step.params.onBeforeNextStep, step))
  const { params, response: answer } = typeof goesOn === 'object' ? goesOn : step
  const reqs = goesOn && isSameCustomer() ? await buildRows(params, answer) : []
  await loaderGone
  return () => {
    // From here on the customer is shown the answer.
    mark?.clear()
    if (!isSameCustomer()) return tellAfterSession(params, { answer })
    if (!goesOn) return
    const isStart = Boolean(answer.confirm || answer.userId || answer.result)
    if (isStart) void call(params.onStart)
    handleAnswer({ params: isStart ? { ...params, onStart: undefined } : params, answer }, reqs)
  }
}

/**
 * Confirms a document, a sign-in or a sensitive setting: waits for the answer to the request that was sent, and shows
 * the next step, the result or the error. The caller has to mark the confirmation as running before, with
 * `checkOperationInProgress` or by sending with `sendDocument`. The mark is removed before the answer is handled,
 * since the next step sets it again.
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
