import { sameCustomer } from '@/core/store/reset'
import { dispatch } from '@/core/store/store'
import { confirmationActions } from './confirmationSlice'
import { asFailure, tellFailure } from './flow/failure'
import { processConfirmation } from './flow/processConfirmation'
import { sendStep, sendToSign } from './flow/sendToSign'
import type { ConfirmationFailure, ConfirmationRequest, ConfirmationResponse } from './records'

export interface DocumentToSend<Body> extends Omit<ConfirmationRequest, 'type' | 'request' | 'response'> {
  /** "login" for a setting that is confirmed like a sign-in: no document comes of it, and no result page. */
  readonly type?: 'doc' | 'login'
  /** Makes what is sent. Without a result nothing is. */
  readonly build: () => Body | undefined | Promise<Body | undefined>
  readonly send: (body: Body) => Promise<ConfirmationResponse>
  /** What to say of a refusal for which the bank gives no words. */
  readonly errorText?: string
  /** The request goes on with a document that the bank has already, so that it is judged as a step. */
  readonly isStep?: boolean
}

/** Whatever ends the confirmation, or leads back to the page, ends the promise. */
const confirm = (params: ConfirmationRequest) =>
  new Promise<void>(resolve => {
    const ending =
      <Args extends readonly unknown[]>(callback: ((...args: Args) => unknown) | undefined) =>
      (...args: Args) => {
        resolve()
        return callback?.(...args)
      }
    const { onBeforeNextStep } = params
    const confirmation = processConfirmation({
      ...params,
      onSuccess: ending(params.onSuccess),
      onError: ending(params.onError),
      onClose: ending(params.onClose),
      onLocked: ending(params.onLocked ?? params.onClose),
      onAccept: ending(params.onAccept),
      onNextParams: ending(params.onNextParams),
      ...(onBeforeNextStep && {
        onBeforeNextStep: async step => {
          const goesOn = await onBeforeNextStep(step)
          if (!goesOn) resolve()
          return goesOn
        },
      }),
    })
    void dispatch(confirmation)
  })

/**
 * Sends a document or a change of settings and leads it through the confirmation. While another one is on its way
 * nothing happens. Ends with the confirmation, so that a form which waits for it can't be sent twice; a refusal is
 * told here, unless the page does it in `onError`.
 */
export async function sendDocument<Body>({
  build,
  send,
  errorText,
  isStep,
  type = 'doc',
  ...params
}: DocumentToSend<Body>): Promise<void> {
  if (confirmationActions.checkOperationInProgress()) return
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
