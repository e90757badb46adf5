/*
 * Leads a customer through the steps that confirm an operation, and runs the operation when the
 * last step is done. askToConfirm stores a Confirmation in bank.confirmations under a random token
 * and answers with the first step. The client sends the token back to the route of that step,
 * where step() finds the confirmation and runs the handler. finishStep then drops the finished
 * step and either begins the next or calls complete. Wrong codes are also counted per customer,
 * beyond a single confirmation, and too many of them lock the login.
 */
import { randomBytes, randomInt } from 'node:crypto'
import type { Context } from 'hono'
import * as v from 'valibot'
import { proofRequest, withPassword } from '../auth/credentials'
import { credentialPolicy, loginFault } from '../auth/policy'
import type { SandboxEnv } from '../auth/sessions'
import { setPassword } from '../auth/setPassword'
import { lockedAnswer } from '../auth/signInGuard'
import type { Bank } from '../bank'
import { optionalText, readBody } from '../body'
import { ownMeans, signsOf } from '../confirmation/signs'
import type { Confirmation, ConfirmationStep } from '../customer'
import { sendMail } from '../mail'
import { sendCode } from '../messaging/deliveries'
import { perCustomer } from '../perCustomer'
import { refusal } from '../refusal'
import type { Routes } from '../subject'

/** The right answer to every code that the bank sends. */
export const rightCode = '1234'
/**
 * In milliseconds, so a code lives for 120 seconds.
 */
export const codeLife = 120_000
export const attemptsPerCode = 3
export const moreCodes = 2
/**
 * The first code and two more with three attempts each: 3 * (1 + 2) = 9 wrong codes in a row.
 */
export const mostWrongCodes = attemptsPerCode * (1 + moreCodes)

/** Steps that prove who the customer is. Their requests count, so none is taken twice. */
const proofs: readonly (ConfirmationStep | undefined)[] = ['code', 'login', 'password']

/**
 * Belongs to the customer and not to a confirmation, so starting a new operation does not reset
 * it. A right SMS or mailed code does, and so does the lock itself.
 */
const wrongCodesOf = perCustomer(() => ({ inRow: 0 }))

/**
 * Spread into a confirmation at its start, after each finished step and on a resend, so that the
 * attempts and the lifetime always restart together.
 */
const newCode = () => ({ attemptsRemaining: attemptsPerCode, codeSentAt: Date.now() })
/**
 * Rounded up, so half a second left still shows as 1, and 0 means that the code has really
 * expired.
 */
const secondsLeft = ({ codeSentAt }: Confirmation) =>
  Math.max(0, Math.ceil((codeSentAt + codeLife - Date.now()) / 1000))

function codeFields(bank: Bank, confirmation: Confirmation): object {
  const { signType: type, codeType, customer, remainingGeneration } = confirmation
  if (type === 'email') return { type }
  if (type !== 'sms') return { type, ...ownMeans[type].question(bank, confirmation) }
  const timeToLive = secondsLeft(confirmation)
  // The customer sees the smaller of two limits. After 8 wrong codes in a row a fresh code has 3
  // attempts, but 9 - 8 = 1 is shown, since the next mistake locks the login. Codes of type fps
  // stay out of that count.
  const untilLock = codeType === 'fps' ? attemptsPerCode : mostWrongCodes - wrongCodesOf(bank, customer).inRow
  const attemptsRemaining = Math.min(confirmation.attemptsRemaining, untilLock)
  const generation = { remainingGeneration, generateCount: remainingGeneration, generationCountEnabled: true }
  return { type: codeType ?? type, smsInfo: { timeToLive, attemptsRemaining, ...generation } }
}

function stepFields(bank: Bank, confirmation: Confirmation): object {
  const { token: confirmToken, steps, customer, warnings } = confirmation
  const [step = 'code'] = steps
  const confirm = { confirmType: step, confirmToken }
  const credentials = { confirm, login: customer.login, isOldPasswordRequired: false }
  switch (step) {
    case 'code':
      // The client knows this step as validate, although it is called code in the list of steps.
      return { confirm: { ...confirm, confirmType: 'validate' }, ...codeFields(bank, confirmation) }
    case 'accept':
      return { confirm }
    case 'chooseSign':
      return { confirm: { ...confirm, signs: signsOf(customer) } }
    case 'warning':
      return { confirm, messages: warnings }
    case 'redirect':
      return { confirm, url: `/api/acs/${confirmToken}` }
    case 'sensitive':
    case 'commission':
      return { confirm }
    case 'login':
      return credentials
    case 'password':
      return {
        ...credentials,
        userProfileInfo: credentialPolicy,
      }
  }
}

/** The answer that asks for the next step. */
const stepAnswer = (bank: Bank, confirmation: Confirmation, message?: string): object => ({
  ...confirmation.fields,
  ...stepFields(bank, confirmation),
  ...(message && { messages: [message] }),
})

/** Begins the next step: sends its code, if it needs one, and returns the answer that asks for it. */
function beginStep(bank: Bank, confirmation: Confirmation): object {
  const { steps, signType, customer } = confirmation
  // Only SMS codes are sent here. A mailed code goes out in chooseSign, and the customer's own
  // means need no sending.
  if (steps[0] === 'code' && signType === 'sms') sendCode(bank, customer, rightCode)
  return stepAnswer(bank, confirmation)
}

/** Begins a confirmation and returns the answer that asks for its first step. Without steps it is completed at once. */
export function askToConfirm(
  bank: Bank,
  order: Pick<
    Confirmation,
    'session' | 'customer' | 'steps' | 'warnings' | 'codeType' | 'locksCodeOnly' | 'fields' | 'complete'
  >,
): object {
  // Nothing is stored in this case, so there is no token to come back with.
  if (order.steps.length === 0) return order.complete()
  const token = randomBytes(12).toString('hex')
  // A customer with several signs chooses one before each code: accept, code becomes accept,
  // chooseSign, code. Until then signType is the first sign, or sms if there is none. needsSignIn
  // remembers whether the session was signed in at the start, and step() demands the same later.
  const confirmation: Confirmation = {
    ...order,
    token,
    steps: order.steps.flatMap(step =>
      step === 'code' && signsOf(order.customer).length > 1 ? ['chooseSign', step] : step,
    ),
    needsSignIn: order.session.customerId !== undefined,
    signType: signsOf(order.customer)[0]?.type ?? 'sms',
    codeNumber: String(randomInt(100_000, 1_000_000)),
    remainingGeneration: moreCodes,
    ...newCode(),
  }
  bank.confirmations.set(token, confirmation)
  return beginStep(bank, confirmation)
}

/**
 * One schema serves all the steps, so the fields of a single step are optional here and each
 * handler deals with their absence.
 */
const stepRequest = v.object({
  ...proofRequest.entries,
  confirmToken: v.string(),
  value: optionalText,
  signId: optionalText,
  accepted: v.optional(v.boolean()),
  sensitiveData: v.optional(v.record(v.string(), v.unknown())),
  newLogin: optionalText,
  newPasswordHash: optionalText,
})
type StepRequest = v.InferOutput<typeof stepRequest>

export function confirmationRoutes(routes: Routes, bank: Bank) {
  const answerOf = (confirmation: Confirmation, message?: string) => stepAnswer(bank, confirmation, message)

  // Replaces the stored confirmation with a changed copy. Callers must go on with the returned
  // object, because the one they passed in keeps the old values.
  const change = (confirmation: Confirmation, fields: Partial<Confirmation>): Confirmation => {
    const changed = { ...confirmation, ...fields }
    bank.confirmations.set(changed.token, changed)
    return changed
  }

  // Keeps the confirmation with its final answer instead of deleting it, so a repeated request
  // gets the same answer and does not run the operation twice.
  const end = (confirmation: Confirmation, lastAnswer: object): object => {
    change(confirmation, { lastAnswer })
    return lastAnswer
  }

  const finishStep = (confirmation: Confirmation): object => {
    // Remembers the state before this step, so the step can be taken again if its answer was lost.
    // After a proof nothing is kept, and the same code or password cannot be replayed.
    const before = proofs.includes(confirmation.steps[0]) ? undefined : confirmation
    const next = change(confirmation, { steps: confirmation.steps.slice(1), before, ...newCode() })
    // The shortened list is stored before complete() runs, and its result becomes the last answer.
    return next.steps.length > 0 ? beginStep(bank, next) : end(next, next.complete())
  }

  /** For codes whose last wrong one fails only the operation. */
  const countWrongCode = (confirmation: Confirmation): object => {
    // From 3 attempts, two wrong codes leave 2 and then 1; the third leaves 0 and ends the
    // operation without locking the login.
    const next = change(confirmation, { attemptsRemaining: confirmation.attemptsRemaining - 1 })
    if (next.attemptsRemaining > 0) return answerOf(next, 'Неверный код')
    return end(next, refusal('Код трижды введен неверно. Начните заново'))
  }

  // Clears the count so that the customer starts from zero once the lock is gone, and deletes the
  // confirmation so that it cannot be continued.
  const lockLogin = ({ customer, token }: Confirmation): object => {
    wrongCodesOf(bank, customer).inRow = 0
    bank.confirmations.delete(token)
    bank.signInGuard.lock(customer.login)
    return lockedAnswer
  }

  const checkSms = (confirmation: Confirmation, value: string): object => {
    const { attemptsRemaining, remainingGeneration, customer } = confirmation
    const wrongCodes = wrongCodesOf(bank, customer)
    // The order matters: a lock, an expired code and used-up attempts are answered before the
    // value is compared. A right code that comes too late is thus not accepted, and a wrong one is
    // not counted.
    if (bank.signInGuard.isLocked(customer.login)) return lockedAnswer
    if (secondsLeft(confirmation) === 0) return answerOf(confirmation, 'Срок действия кода истек. Запросите новый')
    if (attemptsRemaining === 0) return answerOf(confirmation, 'Код больше не действует. Запросите новый')
    if (value === rightCode) {
      wrongCodes.inRow = 0
      return finishStep(confirmation)
    }
    const { needsSignIn, codeType, locksCodeOnly } = confirmation
    if (codeType === 'fps') return countWrongCode(confirmation)
    wrongCodes.inRow += 1
    const next = change(confirmation, { attemptsRemaining: attemptsRemaining - 1 })
    // Decides what a code's third mistake means. If the customer was signed in at the start and
    // locksCodeOnly is not set, it locks the login even when resends remain. Otherwise the
    // customer may still ask for another code, until none remain or the count in a row reaches 9.
    const canSendAnother = remainingGeneration > 0 && (!needsSignIn || locksCodeOnly)
    const hasTriesLeft = next.attemptsRemaining > 0 || canSendAnother
    // Counted over all documents: each new one would otherwise bring new tries.
    if (hasTriesLeft && wrongCodes.inRow < mostWrongCodes) return answerOf(next, 'Неверный код')
    return lockLogin(confirmation)
  }

  const checkMailedCode = (confirmation: Confirmation, value: string): object => {
    const { customer } = confirmation
    const wrongCodes = wrongCodesOf(bank, customer)
    if (bank.signInGuard.isLocked(customer.login)) return lockedAnswer
    // Two limits work together: the third wrong code ends this operation, and the count carries
    // over to the next. Three operations failed that way make 9 in a row, and the last mistake
    // locks the login.
    wrongCodes.inRow = value === rightCode ? 0 : wrongCodes.inRow + 1
    if (value === rightCode) return finishStep(confirmation)
    return wrongCodes.inRow < mostWrongCodes ? countWrongCode(confirmation) : lockLogin(confirmation)
  }

  const checkCode = (confirmation: Confirmation, { value = '' }: StepRequest): object => {
    const { signType, customer } = confirmation
    if (signType === 'sms') return checkSms(confirmation, value)
    if (signType === 'email') return checkMailedCode(confirmation, value)
    const means = ownMeans[signType]
    // take is not called while the means is locked. The lock is read again below because a failed
    // take may have just caused it.
    if (!means.lockOf(bank, customer) && means.take(bank, confirmation, value)) return finishStep(confirmation)
    const lock = means.lockOf(bank, customer)
    return lock ? end(confirmation, lock) : answerOf(confirmation, 'Неверный ключ')
  }

  const chooseSign = (confirmation: Confirmation, { signId }: StepRequest): object => {
    const { customer } = confirmation
    // Searched among the customer's own signs, so an unknown or missing signId ends the
    // confirmation.
    const signType = signsOf(customer).find(({ id }) => id === signId)?.type
    if (!signType) return end(confirmation, refusal('Такого способа подтверждения нет'))
    const lock =
      signType === 'keyVane' || signType === 'scratchCard' ? ownMeans[signType].lockOf(bank, customer) : undefined
    if (lock) return end(confirmation, lock)
    if (signType === 'email') sendMail(customer, `Код подтверждения: ${rightCode}`)
    // The choice is passed on in the copy that finishStep stores; beginStep then reads it to
    // decide whether to send an SMS.
    return finishStep({ ...confirmation, signType })
  }

  const accept = (confirmation: Confirmation, { accepted }: StepRequest): object =>
    accepted ? finishStep(confirmation) : end(confirmation, refusal('Условия не приняты'))

  const afterPage = (confirmation: Confirmation): object =>
    confirmation.isPagePassed ? finishStep(confirmation) : end(confirmation, refusal('Проверка 3-D Secure не пройдена'))

  const takeSensitiveData = (confirmation: Confirmation, { sensitiveData }: StepRequest): object =>
    sensitiveData ? finishStep(confirmation) : end(confirmation, refusal('Не получены данные карты'))

  const sendAgain = (confirmation: Confirmation): object => {
    const { remainingGeneration } = confirmation
    if (remainingGeneration === 0) return answerOf(confirmation, 'Больше кодов отправить нельзя')
    // Uses up one resend and gives the new code its full lifetime and three attempts. The
    // customer's count of wrong codes in a row is left as it is.
    return beginStep(bank, change(confirmation, { remainingGeneration: remainingGeneration - 1, ...newCode() }))
  }

  // The proof must match the credentials that the customer has now.
  const isCurrentPassword = ({ customer }: Confirmation, request: StepRequest): boolean =>
    bank.exchanges.finish(request).proven === customer.credentials

  const changeLogin = (confirmation: Confirmation, request: StepRequest): object => {
    // Normalised before it is checked and stored, so " NewName " becomes "newname".
    const login = (request.newLogin ?? '').trim().toLowerCase()
    if (!isCurrentPassword(confirmation, request)) return answerOf(confirmation, 'Неверный пароль')
    const fault = loginFault(login, bank.customers)
    if (fault) return answerOf(confirmation, fault)
    // Set before the step is finished, so the answer for a following step already shows the new
    // login.
    confirmation.customer.login = login
    return finishStep(confirmation)
  }

  const changePassword = (confirmation: Confirmation, request: StepRequest): object => {
    const { customer } = confirmation
    if (!isCurrentPassword(confirmation, request)) return answerOf(confirmation, 'Неверный пароль')
    if (!request.newPasswordHash) return answerOf(confirmation, 'Укажите новый пароль')
    setPassword(bank, customer, withPassword(customer, request.newPasswordHash))
    return finishStep(confirmation)
  }

  // Wraps a handler for one kind of step. The handler runs only if the confirmation belongs to
  // this session and its current step is the wanted one.
  const step =
    (wanted: ConfirmationStep, run: (confirmation: Confirmation, request: StepRequest) => object) =>
    async (context: Context<SandboxEnv>) => {
      const request = await readBody(context, stepRequest)
      const confirmation = bank.confirmations.get(request.confirmToken)
      const isOwn = confirmation?.session === context.get('session')
      if (isOwn && confirmation.needsSignIn && !confirmation.session.customerId)
        return context.json({ result: false }, 401)
      // A browser repeats by itself a request whose connection was reset.
      if (isOwn && confirmation.lastAnswer) return context.json(confirmation.lastAnswer)
      // Its answer was lost, so the customer has pressed the button again.
      const isRepeated = confirmation?.steps[0] !== wanted && confirmation?.before?.steps[0] === wanted
      // If accept comes twice, the current step is already code, but before still starts with
      // accept. The handler then runs again from that earlier state, and the next step begins
      // afresh.
      const current = isRepeated ? confirmation.before : confirmation
      if (!isOwn || current?.steps[0] !== wanted) return context.json(refusal('Подтверждение прервано. Начните заново'))
      return context.json(run({ ...current, before: undefined }, request))
    }

  routes.post('/v1/confirm/chooseSign', step('chooseSign', chooseSign))
  routes.post('/v1/confirm/accept', step('accept', accept))
  routes.post('/v1/confirm/warning', step('warning', finishStep))
  routes.post('/v1/confirm/redirect', step('redirect', afterPage))
  // Without a token the request asks for the fee of a transfer between cards.
  routes.post('/v1/confirm/sensitive', async (context, next) => {
    // Reads only the token; step() reads the body again with its full schema.
    const { confirmToken } = await readBody(context, v.object({ confirmToken: optionalText }))
    if (confirmToken !== undefined) return step('sensitive', takeSensitiveData)(context)
    return context.get('session').customerId ? next() : context.json({ result: false }, 401)
  })
  // As with a warning, there is nothing to check, so agreeing goes straight to finishStep.
  routes.post('/v1/confirm/commission', step('commission', finishStep))
  // Cancelling stores the refusal as the last answer, so a later attempt to agree gets the refusal
  // too.
  routes.post(
    '/v1/confirm/cancelCommission',
    step('commission', confirmation => end(confirmation, refusal('Перевод отменен'))),
  )
  routes.post('/v1/confirm/validate', step('code', checkCode))
  // Shares the code step with validate, so a resend works only while a code is being asked for.
  routes.post('/v1/confirm/resendSms', step('code', sendAgain))
  routes.put('/v1/confirm/login', step('login', changeLogin))
  routes.put('/v1/confirm/password', step('password', changePassword))
}
