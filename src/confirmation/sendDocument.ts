import { omniSync } from '@/core/omni/omniSync'
import { sameCustomer } from '@/core/store/reset'
import { dispatch } from '@/core/store/store'
import { confirmationActions } from './confirmationSlice'
import { asFailure, tellFailure } from './flow/failure'
import { processConfirmation } from './flow/processConfirmation'
import { sendStep, sendToSign } from './flow/sendToSign'
import type {
  ConfirmationFailure,
  ConfirmationRequest,
  ConfirmationResponse,
  ConfirmationStep,
  SentForm,
} from './records'

export interface DocumentToSend<Body> extends Omit<ConfirmationRequest, 'type' | 'request' | 'response' | 'draft'> {
  /** "login" for a setting that is confirmed like a sign-in, without a document and a result page. */
  readonly type?: 'doc' | 'login'
  /** Builds what is sent. If it returns undefined, nothing is sent. */
  readonly build: () => Body | undefined | Promise<Body | undefined>
  readonly send: (body: Body) => Promise<ConfirmationResponse>
  /**
   * The form that the document is made from: it must not stay filled once the bank may have signed it. Null if nothing is
   * typed for it, or if the page shows what the bank has, and reads that again.
   */
  readonly form: SentForm | null
  /** The text for a refusal without messages from the bank. */
  readonly errorText?: string
  /** The request continues a document that the bank already has, so that its answer is treated like that of a step. */
  readonly isStep?: boolean
}

/** The form with its draft, if the customer has begun one. */
export const madeFrom = (form: SentForm | null) => ({
  form,
  draft: form?.keeps === 'draft' ? omniSync.draftAt(form.draft) : undefined,
})

/** Runs the confirmation. The promise resolves when the confirmation ends or leads back to the page. */
const confirm = (params: ConfirmationRequest) =>
  new Promise<void>(resolve => {
    const resolveAnd =
      <Args extends readonly unknown[]>(callback: ((...args: Args) => unknown) | undefined) =>
      (...args: Args) => {
        resolve()
        return callback?.(...args)
      }
    const { onBeforeNextStep } = params
    const goOnOrResolve =
      onBeforeNextStep &&
      (async (step: ConfirmationStep) => {
        const goesOn = await onBeforeNextStep(step)
        if (!goesOn) resolve()
        return goesOn
      })
    const confirmation = processConfirmation({
      ...params,
      onSuccess: resolveAnd(params.onSuccess),
      onError: resolveAnd(params.onError),
      onClose: resolveAnd(params.onClose),
      onLocked: resolveAnd(params.onLocked ?? params.onClose),
      onAccept: resolveAnd(params.onAccept),
      onNextParams: resolveAnd(params.onNextParams),
      onBeforeNextStep: goOnOrResolve,
    })
    void dispatch(confirmation)
  })

/**
 * Sends a document or a change of settings and runs its confirmation. Does nothing while another one is running.
 * Resolves when the confirmation ends, so that a form that waits for it can't be sent twice. Shows a refusal to the
 * customer, unless the page does so in `onError`.
 */
export async function sendDocument<Body>({
  build,
  send,
  errorText,
  isStep,
  type = 'doc',
  form,
  ...others
}: DocumentToSend<Body>): Promise<void> {
  if (confirmationActions.checkOperationInProgress()) return
  const params = { ...others, ...madeFrom(form) }
  const isSameCustomer = sameCustomer()
  const onError = (failure: ConfirmationFailure) =>
    params.onError ? params.onError(failure) : tellFailure(failure, { otherwise: errorText })

  let request: Promise<ConfirmationResponse> | undefined
  let failure: unknown
  try {
    const body = await build()
    const sendFirst = isStep ? sendStep : sendToSign
    if (body !== undefined && isSameCustomer()) request = sendFirst(() => send(body), { ...params, type })
  } catch (error) {
    failure = error
  }
  if (request) return confirm({ ...params, type, onError, request })
  if (!isSameCustomer()) return
  confirmationActions.setInProgress(false)
  if (failure) onError(asFailure(failure))
}
