/*
 * Changes the password, the login or both, once the customer has proved the current password. The
 * three routes differ in the body they read and the change they make; receive() checks the proof
 * and passes the change on as a document. Passwords arrive as verifiers, never as plain text.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import { authDataPath } from '@/core/serverValues'
import type { Bank } from '../bank'
import { filledText, readBody } from '../body'
import type { Customer } from '../customer'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { type ProofRequest, proofRequest, verifierText, withPassword } from './credentials'
import { loginFault } from './policy'
import type { SandboxEnv } from './sessions'
import { setPassword } from './setPassword'
import { loginOf } from './signInGuard'

const newLogin = v.pipe(
  filledText('Укажите новый логин'),
  v.transform(typed => loginOf(typed)),
)

const passwordChange = v.object({ ...proofRequest.entries, newPasswordHash: verifierText })
const loginChange = v.object({ ...proofRequest.entries, newLogin })
const loginAndPasswordChange = v.object({
  ...passwordChange.entries,
  newLogin,
  newPinHash: v.nullish(verifierText),
  newTouchIdHash: v.nullish(verifierText),
  deviceId: filledText('Не указано устройство'),
})

export function credentialRoutes(routes: Routes, bank: Bank) {
  // withPassword keeps the stored identity and salt and replaces only the verifier, so the client
  // has to compute the new one with those same two values.
  const changePassword = (
    context: Context<SandboxEnv>,
    customer: Customer,
    { newPasswordHash }: { readonly newPasswordHash: string },
  ) => setPassword(bank, customer, withPassword(customer, newPasswordHash), context.get('session'))

  /** Each change needs the current password and a code. */
  function receive(
    context: Context<SandboxEnv>,
    docType: string,
    body: ProofRequest & { readonly newLogin?: string },
    change: (customer: Customer) => void,
  ) {
    const customer = context.get('customer')
    // Compares the objects, not their contents: the proof must be for the credentials this
    // customer has now. One for another login, or for credentials replaced since the exchange
    // began, is refused. finish() uses the exchange up either way, so another try needs a new one.
    if (bank.exchanges.finish(body).proven !== customer.credentials) refuse('Неверный текущий пароль')
    // A change of the password alone brings no login, so there is nothing to check.
    const refusal = () => (body.newLogin === undefined ? undefined : loginFault(body.newLogin, bank.customers))
    // The model names only the kind of change and so keeps the verifiers out of the document.
    const order = { docType, model: { docType }, refusal, execute: () => change(customer) }
    return context.json(receiveDocument(bank, senderOf(context), order))
  }

  routes.put('/v1/users/password', async context => {
    const body = await readBody(context, passwordChange)
    return receive(context, 'changePassword', body, customer => changePassword(context, customer, body))
  })

  routes.put('/v1/users/login', async context => {
    const body = await readBody(context, loginChange)
    return receive(context, 'changeLogin', body, customer => {
      // The password stays valid, as it is bound to the identity in the credentials and not to the
      // login.
      customer.login = body.newLogin
    })
  })

  routes.put(`/${authDataPath}`, async context => {
    const body = await readBody(context, loginAndPasswordChange)
    const { newPinHash, newTouchIdHash, deviceId } = body
    return receive(context, 'changeAuthData', body, customer => {
      changePassword(context, customer, body)
      customer.login = body.newLogin
      customer.mustChangeAuthData = false
      // A secret that is null or left out is not set for the device.
      if (newPinHash) bank.deviceSecrets.set('pin', deviceId, customer, newPinHash)
      if (newTouchIdHash) bank.deviceSecrets.set('touchId', deviceId, customer, newTouchIdHash)
    })
  })
}
