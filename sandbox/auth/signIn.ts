/*
 * Signs customers in by password, PIN or biometric secret, in two requests. preLogin sends a salt
 * and a server value and begins an attempt in `exchanges`; login brings the proof, and
 * exchanges.finish gives back the login of the attempt and the credentials that were proven.
 * byPassword or byDevice judges these and counts failures, and admit goes on to askToConfirm,
 * which gets signIn as what completes the remaining steps. signIn then opens the customer's
 * session.
 */
import { randomBytes } from 'node:crypto'
import type { Context } from 'hono'
import * as v from 'valibot'
import { type Bank, openSession, publicKeyText } from '../bank'
import { readBody } from '../body'
import type { ConfirmationStep, Customer } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { noteActivity } from '../profile/activityLog'
import { refusal } from '../refusal'
import type { Routes } from '../subject'
import { accessOf } from './access'
import { type Credentials, decoyCredentials, proofRequest } from './credentials'
import { isBlocked, type SecretKind } from './deviceSecrets'
import type { SandboxEnv } from './sessions'
import { lockedAnswer, loginOf } from './signInGuard'

const base64 = (data: Uint8Array | string): string => Buffer.from(data).toString('base64')

/**
 * Opens a new session, so that the token of the anonymous one never gets the customer's rights. That one ends when it is
 * idle: who has lost this answer asks for it once more.
 */
export function signIn(bank: Bank, customer: Customer) {
  const session = openSession(bank, customer.id)
  // Read before the next line sets the date; the other way round it would be false at each
  // sign-in.
  const firstSuccessfulLogin = customer.lastSignIn === undefined
  customer.lastSignIn = new Date()
  noteActivity(bank, customer, 'clientEnter')
  return {
    result: true,
    userId: customer.id,
    authToken: session.token,
    authKey: publicKeyText(session),
    firstSuccessfulLogin,
    notifications: [],
  }
}

/** By the `type` of a sign-in. A sign-in by password has no type. */
const secretKinds: Readonly<Record<number, SecretKind>> = { 1: 'pin', 2: 'touchId' }

const deviceRefusals = {
  pin: {
    wrong: refusal('Неверный PIN-код'),
    blocked: { ...refusal('PIN-код трижды введен неверно'), pinInfo: { pinBlocked: true } },
    dropped: { ...refusal('PIN-код больше не действует. Войдите по паролю'), pinInfo: { pinDropped: true } },
  },
  touchId: {
    wrong: refusal('Не удалось войти по биометрии'),
    blocked: { ...refusal('Слишком много неудачных попыток'), touchIdInfo: { touchIdBlocked: true } },
    dropped: {
      ...refusal('Привязка биометрии больше не действует. Войдите по паролю'),
      touchIdInfo: { touchIdDropped: true },
    },
  },
}

/**
 * A missing type becomes 0, which has no entry in secretKinds and so means a password.
 */
const type = v.optional(v.number(), 0)
/**
 * The same field carries the device id when the type is a PIN or biometrics, so the limit isn't
 * the 30 characters of a login.
 */
const longestLogin = 256

export function signInRoutes(routes: Routes, bank: Bank) {
  const { signInGuard: guard, exchanges, deviceSecrets } = bank
  const findCustomer = (login: string) => bank.customers.find(customer => customer.login === login)

  /** Goes on with the sign-in once the password, PIN or biometric secret was right. */
  function admit(context: Context<SandboxEnv>, customer: Customer, steps: readonly ConfirmationStep[]) {
    // Checked after the proof, so the block is told only to somebody who had the right secret.
    if (context.req.header('deviceType') === 'APPLICATION' && accessOf(bank, customer).mobileAccessBlocked) {
      return refusal('Доступ с мобильных устройств заблокирован. Снять блокировку можно в интернет-банке')
    }
    const session = context.get('session')
    return askToConfirm(bank, { session, customer, steps, complete: () => signIn(bank, customer) })
  }

  function byPassword(context: Context<SandboxEnv>, login: string, proven: Credentials | undefined) {
    const session = context.get('session')
    if (guard.isLocked(login)) return lockedAnswer
    // A captcha passed for another login doesn't help. The next line uses it up, so while the
    // guard asks for one, each further try needs a new captcha.
    if (guard.needsCaptcha(login) && session.captchaPassedFor !== login) return refusal('Введите код с изображения')
    session.captchaPassedFor = undefined
    const customer = findCustomer(login)
    // Compared as objects, not by content. If setPassword has replaced the credentials between the
    // two requests, a proof of the old ones counts as wrong.
    if (!customer || proven !== customer.credentials) {
      guard.countWrong(login)
      // Asked again after counting, so the try that reaches the limit is already answered as
      // locked.
      return guard.isLocked(login) ? lockedAnswer : refusal('Неверный логин или пароль')
    }
    guard.forget(login)
    return admit(context, customer, customer.signInSteps)
  }

  function byDevice(context: Context<SandboxEnv>, kind: SecretKind, deviceId: string, proven: Credentials | undefined) {
    const { wrong, blocked, dropped } = deviceRefusals[kind]
    const secret = deviceSecrets.find(kind, deviceId)
    if (!secret) return dropped
    // Comes before the proof is looked at, so the right PIN doesn't lift a block.
    if (isBlocked(secret)) return blocked
    if (proven !== secret.credentials) {
      // The client reports the failures of the sensor itself.
      if (kind === 'pin') secret.failures += 1
      return isBlocked(secret) ? blocked : wrong
    }
    const { customer } = secret
    // A lock on the customer's login holds for sign-ins by device too, even with the right PIN.
    if (guard.isLocked(customer.login)) return lockedAnswer
    deviceSecrets.forgive(deviceId)
    // All other steps need the password.
    return admit(
      context,
      customer,
      customer.signInSteps.filter(step => step === 'code'),
    )
  }

  routes.post('/v1/auth/preLogin', async context => {
    const request = await readBody(context, v.object({ login: v.pipe(v.string(), v.maxLength(longestLogin)), type }))
    const kind = secretKinds[request.type]
    // For a PIN or biometrics this is the device id and is taken as it came; loginOf is applied to
    // typed logins.
    const login = kind ? request.login : loginOf(request.login)
    // A login that no customer has gets decoy credentials, so the answer has the same fields as
    // for a real one and the refusal comes only with the second request.
    const credentials = kind
      ? deviceSecrets.credentialsOf(kind, login)
      : (findCustomer(login)?.credentials ?? decoyCredentials(login))
    const { id, serverValue } = exchanges.begin(login, credentials)
    return context.json({
      preLoginId: base64(id),
      login: base64(credentials.identity),
      salt: base64(credentials.salt),
      bBytes: base64(serverValue),
      clientSalt: base64(randomBytes(16)),
    })
  })

  routes.post('/v1/auth/login', async context => {
    const request = await readBody(context, v.object({ ...proofRequest.entries, type }))
    const { login, proven } = exchanges.finish(request)
    // Without a login there is no attempt to judge, so nothing is counted as wrong and the
    // customer starts over with preLogin.
    if (!login) return context.json(refusal('Вход занял слишком много времени. Попробуйте еще раз'))
    const kind = secretKinds[request.type]
    return context.json(kind ? byDevice(context, kind, login, proven) : byPassword(context, login, proven))
  })
}
