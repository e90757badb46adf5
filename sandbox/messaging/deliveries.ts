import { randomBytes } from 'node:crypto'
import * as v from 'valibot'
import { notificationsLogPath } from '@/core/serverValues'
import type { NotificationLogEntry } from '@/messaging/log/notificationsLog'
import type { PushPayload } from '@/messaging/push/pushTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import { matches, searchRequest } from '../search'
import type { Routes } from '../subject'
import { hoursAgo } from './moments'

export interface Registration {
  readonly id: string
  readonly deviceId: string
  pushId: string
  /** Set for the phone that gets the codes, at most one of a customer's. */
  isMaster: boolean
  /** Pushes that the phone has not collected. */
  readonly waiting: PushPayload[]
}

export const registrationsOf = perCustomer((): Registration[] => [])

/** The newest first. */
const logOf = perCustomer((): NotificationLogEntry[] => [])

/** Codes by their tokens. A push contains the token instead of the code. */
const codesOf = perCustomer(() => new Map<string, string>())

const note = (bank: Bank, customer: Customer, type: 'SMS' | 'PUSH', message: string) =>
  logOf(bank, customer).unshift({ type, message, date: written() })

/** Sends a code to the phone that gets them, or by SMS. Neither the push nor the log contains the code. */
export function sendCode(bank: Bank, customer: Customer, code: string) {
  const master = registrationsOf(bank, customer).find(({ isMaster }) => isMaster)
  const message = 'Отправлен код подтверждения'
  note(bank, customer, master ? 'PUSH' : 'SMS', message)
  if (!master) return
  const token = randomBytes(12).toString('hex')
  codesOf(bank, customer).set(token, code)
  master.waiting.push({ message, additionalData: { type: 'onetimepassword', token } })
}

export function addDemoLog(bank: Bank, customer: Customer) {
  const texts = ['Выполнен вход в Интернет-банк', 'Покупка по карте •• 4417', 'Отправлен код подтверждения']
  for (let place = 0; place < 24; place++) {
    const type = place % 3 === 1 ? 'PUSH' : 'SMS'
    logOf(bank, customer).push({ type, message: texts[place % 3], date: hoursAgo(bank, 3 + place * 17) })
  }
}

export function deliveryRoutes(routes: Routes, bank: Bank) {
  routes.get(`/${notificationsLogPath}`, context => context.json({ list: logOf(bank, context.get('customer')) }))
  routes.post(`/${notificationsLogPath}/search`, async context => {
    const { filter } = await readBody(context, searchRequest)
    return context.json({ list: logOf(bank, context.get('customer')).filter(entry => matches({ ...entry }, filter)) })
  })

  // During the sign-in there is no customer yet, so the token alone is enough to get the code, once.
  routes.get('/v1/pushNotifications/oneTimePassword/:token', context => {
    const token = context.req.param('token')
    const codes = bank.customers.map(customer => codesOf(bank, customer)).find(own => own.has(token))
    const value = codes?.get(token) ?? refuse('Код не найден')
    codes?.delete(token)
    return context.json({ result: true, value })
  })
}

/** The service that carries pushes to phones. */
export function pushServiceRoutes(routes: Routes, bank: Bank) {
  const registrationAt = (pushId: string, customer: Customer) =>
    registrationsOf(bank, customer).find(one => one.pushId === pushId)
  const ownerOf = (pushId: string) => bank.customers.find(customer => registrationAt(pushId, customer))

  routes.get('/pushService/:pushId', context => {
    const pushId = context.req.param('pushId')
    const owner = ownerOf(pushId)
    const waiting = owner && registrationAt(pushId, owner)?.waiting.splice(0)
    return context.json(waiting ?? [], 200, { 'Cache-Control': 'no-store' })
  })
  // A push that was written on the phone's stand-in goes into the log of the customer who signed in there last.
  routes.post('/pushService/:pushId', async context => {
    const { message } = await readBody(context, v.object({ message: v.string() }))
    const owner = ownerOf(context.req.param('pushId'))
    if (owner) note(bank, owner, 'PUSH', message)
    return context.json({ result: true })
  })
}
