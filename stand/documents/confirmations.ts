/*
 * Holds back an action until the customer has gone through its steps: a code, a new login or a new
 * password. askToConfirm stores the pending action in bank.confirmations under a random token, and
 * the routes find it again by that token. A finished step is cut from the front of the list, and
 * after the last one the stored complete callback runs. Stored confirmations are replaced by
 * changed copies, so code must go on with the copy it gets back.
 */
import { randomBytes } from 'node:crypto'
import type { Context } from 'hono'
import * as v from 'valibot'
import { bytesToNumber } from '@/core/crypto/numbers'
import { proofRequest } from '../auth/credentials'
import type { StandEnv } from '../auth/sessions'
import { lockedAnswer } from '../auth/signInGuard'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import type { Confirmation, ConfirmationStep } from '../customer'
import { refusal } from '../refusal'
import type { Routes } from '../subject'

/** Every code that the bank sends. */
const rightCode = '1234'
/**
 * In milliseconds, counted from codeSentAt.
 */
const codeLife = 120_000
const attemptsPerCode = 3
/**
 * Codes that may be requested after the first one. With three attempts for each of three codes,
 * the ninth wrong value locks the login.
 */
const moreCodes = 2

const newCode = () => ({ attemptsRemaining: attemptsPerCode, codeSentAt: Date.now() })
/**
 * Rounds up, so zero means that the code has really run out: 30.5 seconds after sending, 89.5 are
 * left and 90 are reported.
 */
const secondsLeft = ({ codeSentAt }: Confirmation) =>
  Math.max(0, Math.ceil((codeSentAt + codeLife - Date.now()) / 1000))

/** The server's words for the step that is due. */
function answerOf(confirmation: Confirmation, message?: string): object {
  const { token: confirmToken, steps, fields, customer, attemptsRemaining, remainingGeneration } = confirmation
  const [step = 'code'] = steps
  const common = { ...fields, ...(message && { messages: [message] }) }
  // A login or password step needs no code details, but gets the current login to show. The
  // password rules go out with the password step alone.
  if (step !== 'code') {
    return {
      ...common,
      confirm: { confirmType: step, confirmToken },
      login: customer.login,
      isOldPasswordRequired: false,
      ...(step === 'password' && {
        userProfileInfo: { minPassLength: 8, maxPassLength: 20, passGroupCount: 2, specPassChars: '!@#$%&*_-.' },
      }),
    }
  }
  return {
    ...common,
    confirm: { confirmType: 'validate', confirmToken },
    type: 'sms',
    smsInfo: {
      timeToLive: secondsLeft(confirmation),
      attemptsRemaining,
      remainingGeneration,
      generateCount: remainingGeneration,
      generationCountEnabled: true,
    },
  }
}

/** Begins a confirmation and gives the answer that asks for its first step; without steps it is done at once. */
export function askToConfirm(
  bank: Bank,
  order: Pick<Confirmation, 'session' | 'customer' | 'steps' | 'fields' | 'complete'>,
): object {
  // Nothing is stored in this case, so the answer carries no token and can't be repeated through
  // the confirm routes.
  if (order.steps.length === 0) return order.complete()
  const token = randomBytes(12).toString('hex')
  // needsSignIn remembers whether the session was signed in at the start, because a confirmation
  // may also begin before sign-in.
  const confirmation = {
    ...order,
    token,
    needsSignIn: order.session.customerId !== undefined,
    remainingGeneration: moreCodes,
    ...newCode(),
  }
  bank.confirmations.set(token, confirmation)
  return answerOf(confirmation)
}

const stepRequest = v.object({
  ...proofRequest.entries,
  confirmToken: v.string(),
  value: optionalText,
  newLogin: optionalText,
  newPasswordHash: optionalText,
})
type StepRequest = v.InferOutput<typeof stepRequest>

export function confirmationRoutes(routes: Routes, bank: Bank) {
  // Stores a changed copy under the same token. The confirmation passed in keeps its old values.
  const change = (confirmation: Confirmation, fields: Partial<Confirmation>): Confirmation => {
    const changed = { ...confirmation, ...fields }
    bank.confirmations.set(changed.token, changed)
    return changed
  }

  // Drops the step just done and renews the attempts and the time for the next, but not the number
  // of further codes. The last answer is kept with the confirmation, so that a repeated request
  // gets it again without running complete twice.
  const finishStep = (confirmation: Confirmation): object => {
    const next = change(confirmation, { steps: confirmation.steps.slice(1), ...newCode() })
    if (next.steps.length > 0) return answerOf(next)
    const lastAnswer = next.complete()
    change(next, { lastAnswer })
    return lastAnswer
  }

  // A missing value counts as a wrong code. Expired and used-up codes are turned down before the
  // value is compared, so they cost no attempt.
  const checkCode = (confirmation: Confirmation, value = ''): object => {
    const { attemptsRemaining, remainingGeneration, customer, token } = confirmation
    if (secondsLeft(confirmation) === 0) return answerOf(confirmation, 'Срок действия кода истек. Запросите новый')
    if (attemptsRemaining === 0) return answerOf(confirmation, 'Код больше не действует. Запросите новый')
    if (value === rightCode) return finishStep(confirmation)
    const next = change(confirmation, { attemptsRemaining: attemptsRemaining - 1 })
    // With further codes left, the third wrong value only leads to zero attempts, and the customer
    // has to ask for a new code. When none are left, the confirmation is deleted and the login is
    // locked.
    if (next.attemptsRemaining > 0 || remainingGeneration > 0) return answerOf(next, 'Неверный код')
    bank.confirmations.delete(token)
    bank.signInGuard.lock(customer.login)
    return lockedAnswer
  }

  const sendAgain = (confirmation: Confirmation): object => {
    const { remainingGeneration } = confirmation
    if (remainingGeneration === 0) return answerOf(confirmation, 'Больше кодов отправить нельзя')
    // A new code brings back three attempts and the full 120 seconds, and lowers the further codes
    // from 2 to 1, then to 0.
    return answerOf(change(confirmation, { remainingGeneration: remainingGeneration - 1, ...newCode() }))
  }

  // Compares by identity, not by content: the proof has to lead to the very credentials object
  // that the customer holds now.
  const isCurrentPassword = ({ customer }: Confirmation, request: StepRequest): boolean =>
    bank.exchanges.finish(request).proven === customer.credentials

  const changeLogin = (confirmation: Confirmation, request: StepRequest): object => {
    const login = (request.newLogin ?? '').trim().toLowerCase()
    if (!isCurrentPassword(confirmation, request)) return answerOf(confirmation, 'Неверный пароль')
    if (!/^[\w.-]{4,30}$/.test(login)) return answerOf(confirmation, 'Логин: от 4 до 30 латинских букв и цифр')
    if (bank.customers.some(customer => customer.login === login)) return answerOf(confirmation, 'Этот логин занят')
    // Changes the shared customer object in place, so a password step that follows already shows
    // the new login.
    confirmation.customer.login = login
    return finishStep(confirmation)
  }

  const changePassword = (confirmation: Confirmation, request: StepRequest): object => {
    const { customer } = confirmation
    if (!isCurrentPassword(confirmation, request)) return answerOf(confirmation, 'Неверный пароль')
    if (!request.newPasswordHash) return answerOf(confirmation, 'Укажите новый пароль')
    // The client sends the new verifier as base64 bytes, which are read as one number. The other
    // credential fields stay as they were.
    const verifier = bytesToNumber(Buffer.from(request.newPasswordHash, 'base64'))
    customer.credentials = { ...customer.credentials, verifier }
    return finishStep(confirmation)
  }

  // Wraps the handler of one kind of step in the checks that all of them share. Their order
  // matters: ownership and sign-in come before the stored answer is given out, and that comes
  // before the check of the due step, because a finished confirmation has no steps left and would
  // be refused.
  const step =
    (wanted: ConfirmationStep, run: (confirmation: Confirmation, request: StepRequest) => object) =>
    async (context: Context<StandEnv>) => {
      const request = await readBody(context, stepRequest)
      const confirmation = bank.confirmations.get(request.confirmToken)
      const isOwn = confirmation?.session === context.get('session')
      if (isOwn && confirmation.needsSignIn && !confirmation.session.customerId)
        return context.json({ result: false }, 401)
      // A browser repeats by itself a request whose connection was reset.
      if (isOwn && confirmation.lastAnswer) return context.json(confirmation.lastAnswer)
      // An unknown token, another session's token and a step out of turn all get the same refusal.
      if (!isOwn || confirmation.steps[0] !== wanted)
        return context.json(refusal('Подтверждение прервано. Начните заново'))
      return context.json(run(confirmation, request))
    }

  routes.post(
    '/v1/confirm/validate',
    step('code', (confirmation, { value }) => checkCode(confirmation, value)),
  )
  routes.post('/v1/confirm/resendSms', step('code', sendAgain))
  routes.put('/v1/confirm/login', step('login', changeLogin))
  routes.put('/v1/confirm/password', step('password', changePassword))
}
