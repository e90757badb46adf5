/*
 * Sends a code, or asks for a new one, on behalf of a window outside the dialog, and turns the
 * answer into calls of that window's callbacks. `check` does the request, `ConfirmationResult`
 * reads the answer, and `handleExternalCodeResult` picks the branch. It shares the progress flag,
 * the typed code and the current answer with the confirmation store.
 */
import { apiClient } from '@/core/api/apiClient'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { confirmationActions } from '../confirmationSlice'
import type { ConfirmationResponse } from '../records'
import { asFailure, tellFailure } from './failure'

const { checkOperationInProgress, setCode, setConfirmResponse, setInProgress } = confirmationActions

/** Reads an answer for a page that asks for the code itself. */
export class ConfirmationResult {
  constructor(readonly response: ConfirmationResponse) {}

  hasOneOfTypes = (...types: readonly string[]): boolean => types.includes(this.response.confirm?.confirmType ?? '')

  get isCompleted(): boolean {
    return this.response.result === true
  }

  /**
   * A completed answer without a token counts as an error here too, so `isCompleted` has to be
   * tested first.
   */
  get isError(): boolean {
    return this.messageText !== undefined || !this.confirmToken
  }

  get messageText(): string | undefined {
    return this.response.messages?.[0]
  }

  /**
   * Both counters must be exactly 0. With 0 attempts but 1 new code left the customer can go on,
   * and missing counters don't count as ended.
   */
  get areAttemptsEnded(): boolean {
    const { attemptsRemaining, remainingGeneration } = this.response.smsInfo ?? {}
    return attemptsRemaining === 0 && remainingGeneration === 0
  }

  get confirmToken(): string | undefined {
    return this.response.confirm?.confirmToken
  }
}

export interface ExternalCodeOptions {
  /** Called if the server wants something other than a code. Without this callback no answer is handled. */
  readonly onConfirm?: (answer: ConfirmationResponse) => void
  readonly onNextAttempt?: (answer: ConfirmationResponse) => void
  readonly onComplete?: (answer: ConfirmationResponse) => void
  readonly onAttemptsEnded?: (message: string | undefined) => void
  readonly successFinishCallBack?: () => void
}

/**
 * The order of the branches matters: completion, then exhausted attempts, then another try at the
 * code, then everything else. The typed code is cleared and `onNextAttempt` runs before all of
 * them, whatever the answer says.
 */
export function handleExternalCodeResult(result: ConfirmationResult, options: ExternalCodeOptions) {
  const { response, messageText } = result
  setCode('')
  options.onNextAttempt?.(response)
  if (result.isCompleted) {
    options.onComplete?.(response)
    return
  }
  if (result.isError && result.areAttemptsEnded) {
    options.onAttemptsEnded?.(messageText)
    return
  }
  if (result.confirmToken && result.hasOneOfTypes('sms', 'validate')) {
    // The window tells the message beside the code.
    setConfirmResponse(response)
    return
  }
  if (result.isError)
    void popupService.showAlert({ iconType: 'error', title: localize('popup/message'), text: messageText })
  // An answer of another type with both a message and a token shows the alert and is also handed
  // on.
  if (result.confirmToken) options.onConfirm?.(response)
}

/**
 * False means only that nothing else was being sent; a failed request returns it as well, after
 * its message is shown.
 */
async function check(path: string, data: object, options: ExternalCodeOptions | undefined): Promise<boolean> {
  // Returns before the `try`, so that the `finally` below can't clear the flag of the request that
  // is still running.
  if (checkOperationInProgress()) return true
  try {
    const answer = await apiClient.post<ConfirmationResponse>(path, { data })
    if (options?.onConfirm) handleExternalCodeResult(new ConfirmationResult(answer), options)
  } catch (error) {
    void tellFailure(asFailure(error))
    return false
  } finally {
    setInProgress(false)
  }
  return false
}

/**
 * For code windows outside the dialog, such as those of the enrolment. Returns true if something is being sent already.
 */
export const externalConfirmSms = (data: object, options?: ExternalCodeOptions) =>
  check('v1/confirm/validate', data, options)

export async function externalResendSms(data: object, options?: ExternalCodeOptions): Promise<boolean> {
  const isBusy = await check('v1/confirm/resendSms', data, options)
  if (!isBusy) options?.successFinishCallBack?.()
  return isBusy
}
