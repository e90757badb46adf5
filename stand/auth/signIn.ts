/*
 * Signs a customer in with a two-step password proof, then opens a new session in place of the
 * anonymous one. preLogin begins an exchange and sends its salt and server value; login finishes
 * that exchange, passes the guard's checks and hands the rest to the confirmation step. The
 * guard's counts and the exchanges live in the bank, and the captcha mark in the session.
 */
import { randomBytes } from 'node:crypto'
import * as v from 'valibot'
import { type Bank, openSession, publicKeyText } from '../bank'
import { readBody } from '../body'
import type { Customer, Session } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { refusal } from '../refusal'
import type { Routes } from '../subject'
import { decoyCredentials, proofRequest } from './credentials'
import { lockedAnswer, loginOf } from './signInGuard'

const base64 = (data: Uint8Array | string): string => Buffer.from(data).toString('base64')

/** The anonymous session ends with the sign-in, so that nobody goes on in it with the customer's rights. */
function signIn(bank: Bank, customer: Customer, anonymous: Session) {
  bank.sessions.delete(anonymous.token)
  const session = openSession(bank, customer.id)
  // Must be read before the next line sets lastSignIn, or it would be false even at the first
  // sign-in.
  const firstSuccessfulLogin = customer.lastSignIn === undefined
  customer.lastSignIn = new Date()
  return {
    result: true,
    userId: customer.id,
    authToken: session.token,
    authKey: publicKeyText(session),
    firstSuccessfulLogin,
    notifications: [],
  }
}

export function signInRoutes(routes: Routes, bank: Bank) {
  const { signInGuard: guard, exchanges } = bank
  const findCustomer = (login: string) => bank.customers.find(customer => customer.login === login)

  routes.post('/v1/auth/preLogin', async context => {
    const request = await readBody(context, v.object({ login: v.string(), type: v.optional(v.number()) }))
    const login = loginOf(request.login)
    // An unknown login, or a type other than 0, gets decoy credentials, so the answer has the same
    // fields as for a real customer.
    const credentials = (!request.type && findCustomer(login)?.credentials) || decoyCredentials(login)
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
    const session = context.get('session')
    const { login, proven } = exchanges.finish(await readBody(context, proofRequest))
    if (!login) return context.json(refusal('Вход занял слишком много времени. Попробуйте еще раз'))
    // The lock is checked before the password result, so even the right password doesn't open a
    // locked login.
    if (guard.isLocked(login)) return context.json(lockedAnswer)
    if (guard.needsCaptcha(login) && session.captchaPassedFor !== login) {
      return context.json(refusal('Введите код с изображения'))
    }
    // A passed captcha counts for one attempt, and only for the login it was passed for.
    session.captchaPassedFor = undefined
    const customer = findCustomer(login)
    // Credentials are compared by reference: a proof made with the decoy ones differs from the
    // customer's own object.
    if (!customer || proven !== customer.credentials) {
      guard.countWrong(login)
      // Asked again because the wrong attempt just counted may be the one that locks the login.
      return context.json(guard.isLocked(login) ? lockedAnswer : refusal('Неверный логин или пароль'))
    }
    guard.forget(login)
    // Passed on as a function, so that no new session exists until the confirmation step calls it.
    const complete = () => signIn(bank, customer, session)
    return context.json(askToConfirm(bank, { session, customer, steps: customer.signInSteps, complete }))
  })
}
