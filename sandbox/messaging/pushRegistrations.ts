/*
 * Records which phones a customer's pushes go to and which of them gets the codes. The routes work
 * on the lists of registrationsOf, which the deliveries share, so a change here decides where
 * sendCode puts the next code. Registering a phone takes it away from other customers, and
 * choosing a master takes the mark from the customer's other phones.
 */
import * as v from 'valibot'
import type { Bank } from '../bank'
import { filledText, readBody } from '../body'
import type { Customer } from '../customer'
import { askToConfirm } from '../documents/confirmations'
import { senderOf } from '../documents/receiveDocument'
import { noteActivity } from '../profile/activityLog'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { type Registration, registrationsOf } from './deliveries'

const device = v.object({ deviceId: filledText('Не указано устройство'), pushId: filledText('Не указан получатель') })
/**
 * The pushId and the waiting pushes stay out of the answers.
 */
const shown = ({ id, deviceId, isMaster }: Registration) => ({ id, deviceId, isMaster })

/** The phones that a customer's pushes go to. */
export function pushRegistrationRoutes(routes: Routes, bank: Bank) {
  const need = (customer: Customer, id: string) =>
    registrationsOf(bank, customer).find(one => one.id === id) ?? refuse('Устройство не зарегистрировано')

  routes.get('/v1/pushNotifications', context =>
    context.json({ result: true, list: registrationsOf(bank, context.get('customer')).map(shown) }),
  )

  routes.post('/v1/pushNotifications', async context => {
    const { deviceId, pushId } = await readBody(context, device)
    const registrations = registrationsOf(bank, context.get('customer'))
    const known = registrations.find(one => one.deviceId === deviceId)
    const id = known?.id ?? bank.newId()
    // A phone that registers again keeps its id, its master mark and its waiting pushes. Only its
    // pushId changes.
    if (known) known.pushId = pushId
    else registrations.push({ id, deviceId, pushId, isMaster: false, waiting: [] })
    // Whoever used this phone before would have their codes read by its new owner.
    for (const customer of bank.customers) {
      const others = registrationsOf(bank, customer)
      // The id check spares the entry just made or renewed. A former owner who loses the master
      // phone this way gets codes by SMS again.
      const former = others.findIndex(one => one.deviceId === deviceId && one.id !== id)
      if (former >= 0) others.splice(former, 1)
    }
    return context.json({ result: true, id })
  })

  routes.get('/v1/pushNotifications/:id', context =>
    context.json(shown(need(context.get('customer'), context.req.param('id')))),
  )

  routes.post('/v1/pushNotifications/:id/master', async context => {
    const { value } = await readBody(context, v.object({ value: v.boolean() }))
    const customer = context.get('customer')
    const registration = need(customer, context.req.param('id'))
    const complete = () => {
      // Clearing the marks first keeps at most one master. Switching off touches this phone alone,
      // and if it was the master, codes then go by SMS.
      if (value) for (const other of registrationsOf(bank, customer)) other.isMaster = false
      registration.isMaster = value
      noteActivity(bank, customer, 'settingsChange', 'Изменен способ получения кодов')
      return { result: true }
    }
    // Only switching on has the code step; switching off has no steps.
    return context.json(
      askToConfirm(bank, { ...senderOf(context), steps: value ? ['code'] : [], locksCodeOnly: true, complete }),
    )
  })
}
