/*
 * Handles the requests by which a phone stores a PIN or touchId hash, drops the touchId one or
 * reports a failed sensor check. Both set-ups go through one helper, which packs the write into a
 * callback and hands it to askToConfirm with the steps the customer needs. Removal and failure
 * reports act at once on the bank's device secrets.
 */
import type { Context } from 'hono'
import * as v from 'valibot'
import type { Bank } from '../bank'
import { filledText, readBody } from '../body'
import { askToConfirm } from '../documents/confirmations'
import { senderOf } from '../documents/receiveDocument'
import { noteActivity } from '../profile/activityLog'
import type { Routes } from '../subject'
import { verifierText } from './credentials'
import { isBlocked, type SecretKind } from './deviceSecrets'
import type { SandboxEnv } from './sessions'

const device = v.object({ deviceId: filledText('Не указано устройство') })

/** Sets and removes the PIN and the biometric secret of a phone, for some customers after a code. */
export function deviceRoutes(routes: Routes, bank: Bank) {
  const { deviceSecrets } = bank

  function setUp(context: Context<SandboxEnv>, kind: SecretKind, deviceId: string, hash: string) {
    const sender = senderOf(context)
    const complete = () => {
      // This replaces an earlier secret of the same kind and starts its failures at 0. It also
      // drops the other kind if that one belongs to a different customer.
      deviceSecrets.set(kind, deviceId, sender.customer, hash)
      noteActivity(
        bank,
        sender.customer,
        'settingsChange',
        kind === 'pin' ? 'Задан PIN-код' : 'Включен вход по биометрии',
      )
      return { result: true }
    }
    const steps = sender.customer.signReqAtChangeAuthData ? (['code'] as const) : []
    return context.json(askToConfirm(bank, { ...sender, steps, complete }))
  }

  routes.post('/v1/users/pin', async context => {
    const { deviceId, newPinHash } = await readBody(context, v.object({ ...device.entries, newPinHash: verifierText }))
    return setUp(context, 'pin', deviceId, newPinHash)
  })

  routes.post('/v1/users/touchId', async context => {
    const body = await readBody(context, v.object({ ...device.entries, newTouchIdHash: verifierText }))
    return setUp(context, 'touchId', body.deviceId, body.newTouchIdHash)
  })

  routes.delete('/v1/users/touchId', async context => {
    deviceSecrets.remove('touchId', (await readBody(context, device)).deviceId)
    return context.json({ result: true })
  })

  routes.post('/v1/auth/touchIdFail', async context => {
    const secret = deviceSecrets.find('touchId', (await readBody(context, device)).deviceId)
    // The found object is the stored one, so the addition lasts. The third failure in a row
    // answers touchIdBlocked true, while a device without a secret gets false.
    if (secret) secret.failures += 1
    return context.json({ result: true, touchIdBlocked: secret !== undefined && isBlocked(secret) })
  })
}
