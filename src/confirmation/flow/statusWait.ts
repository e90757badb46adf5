import type { ReactNode } from 'react'
import { omniChannel } from '@/core/omni/omniChannel'
import { documentSteps, operationKeys } from '@/core/serverValues'
import { sameCustomer } from '@/core/store/reset'
import { appStore, getState } from '@/core/store/store'
import { localizeText } from '@/i18n/translate'
import { confirmationActions } from '../confirmationSlice'
import type { ConfirmationRequest, ConfirmationResponse, StatusFields } from '../records'
import { isVerdict } from './stepOf'

const { ACCEPTED, PROCESSED, INPROGRESS, DECLINED } = documentSteps
/** In seconds. */
const longestWait = 300
/** In milliseconds, for an answer that names no time. */
const shortestWait = 100

/** The bank's announcement of a document's status. One with an unknown step may be the awaited answer itself. */
interface StatusEvent extends ConfirmationResponse {
  readonly step?: string
  readonly message?: string
  readonly errorCode?: string
  readonly awId?: string
  readonly fpsStatus?: string
}

type Outcome = StatusEvent | 'timeout' | 'dropped'

const isEvent = (value: unknown): value is StatusEvent => typeof value === 'object' && value !== null

const waitOf = ({ finalStateTimeout = 0 }: ConfirmationResponse): number =>
  finalStateTimeout > 0 ? 1000 * Math.min(finalStateTimeout, longestWait) : shortestWait

/** All announcements have the same name, so that a new wait ends the one before. */
let dropCurrent = () => {}

function nextEvent(
  answer: ConfirmationResponse,
  endsWait: (event: StatusEvent) => boolean,
  isOver: () => boolean,
): Promise<Outcome> {
  dropCurrent()
  return new Promise(resolve => {
    let isWaiting = true
    const end = (outcome: Outcome) => {
      if (!isWaiting) return
      isWaiting = false
      clearTimeout(timer)
      unfollow()
      omniChannel.unsubscribe(operationKeys.CONTINUE)
      confirmationActions.toggleStatusLoader(false)
      resolve(outcome)
    }
    const timer = setTimeout(() => end('timeout'), waitOf(answer))
    const unfollow = appStore.subscribe(() => {
      if (isOver()) end('dropped')
    })
    dropCurrent = () => end('dropped')
    confirmationActions.toggleStatusLoader(true)
    omniChannel.subscribe(operationKeys.CONTINUE, value => {
      if (isEvent(value) && endsWait(value)) end(value)
    })
  })
}

const isKnown = (step: string | undefined) => Object.values<string | undefined>(documentSteps).includes(step)

/** Whether an event is about the document. An event that only contains an answer may name no document. */
const isAbout = ({ docId, step }: StatusEvent, answer: ConfirmationResponse): boolean =>
  docId === answer.docId || (docId === undefined && !isKnown(step))

interface AwaitedAnswer {
  readonly params: ConfirmationRequest
  readonly answer: ConfirmationResponse
}

interface LearnedStatus extends StatusFields {
  readonly text?: ReactNode
}

/** Used if no announcement has come in time. */
const unknownYet: StatusEvent = { step: INPROGRESS }

/** The fields of the request that an announcement changes. The result page shows them. */
function learnedOf({ params, answer }: AwaitedAnswer, event: StatusEvent): LearnedStatus {
  const { step, message, errorCode, awId, fpsStatus } = event
  const { successTextDone, successTextFail, successTextTimeout, isFPSSubscription } = params
  const learned = { status: step, finalStatus: step, statusNote: message, errorCode: undefined, awId, fpsStatus }
  if (event === unknownYet) return { ...learned, text: successTextTimeout }
  if (step !== DECLINED) return { ...learned, text: successTextDone ?? localizeText('fps/resultProcessed') }
  const declined = { ...learned, errorCode, text: successTextFail ?? localizeText('fps/resultError') }
  if (!isFPSSubscription) return declined
  return { ...declined, subscriptionDocPaymentId: answer.docId, subscriptionStatus: DECLINED }
}

/**
 * Waits until the server announces the document's outcome. Without an announcement the document is still in progress.
 */
export async function waitForOutcome({ params, answer }: AwaitedAnswer): Promise<AwaitedAnswer> {
  const isSameCustomer = sameCustomer()
  const event = await nextEvent(
    answer,
    event => isAbout(event, answer),
    () => !isSameCustomer(),
  )
  if (event === 'dropped' || (event !== 'timeout' && event.step === ACCEPTED)) return { params, answer }
  const isOpen = event === 'timeout' || !isKnown(event.step)
  if (isOpen && event !== 'timeout' && isVerdict(event)) return { params, answer: event }
  const { text, ...learned } = learnedOf({ params, answer }, isOpen ? unknownYet : event)
  if (learned.status === PROCESSED) params.onOmniFinished?.()
  // After a timeout the wait may go on while the result page is shown.
  const finalStatus = isOpen ? undefined : true
  const successText = text || params.successText
  return { params: { ...params, ...learned, finalStatus, successText }, answer }
}

/** Shows the document's final status on its result page, as long as that is open. */
export async function waitForFinalStatus({ params, answer }: AwaitedAnswer): Promise<void> {
  const { docId, status } = answer
  const show = (event: StatusEvent) =>
    confirmationActions.setFinalStatus({ ...learnedOf({ params, answer }, event), docId })
  if (!answer.needWaitOmni && (status === PROCESSED || status === DECLINED)) {
    show({ step: status })
    return
  }
  const event = await nextEvent(
    answer,
    event => isAbout(event, answer) && event.step !== ACCEPTED,
    () => getState().confirmation.response?.docId !== docId,
  )
  if (event === 'timeout') show(unknownYet)
  else if (event !== 'dropped' && isKnown(event.step)) {
    show(event)
    if (event.step === PROCESSED) params.onOmniFinished?.()
  }
}
