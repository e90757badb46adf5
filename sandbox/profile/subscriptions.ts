/*
 * Lets the customer choose the channels by which to be notified of each kind of event. Everyone
 * starts from the same list of types, and a saved choice replaces entries in the customer's own
 * map. A request is checked in full before the first entry is replaced.
 */
import * as v from 'valibot'
import { type ActivityType, channels } from '@/history/activity/userActivitySlice'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { perCustomer } from '../perCustomer'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import { noteActivity } from './activityLog'

const on = { value: true, enabled: true }
const off = { value: false, enabled: true }
/**
 * Unlike `off`, this channel can't be switched on: the saving route refuses it because `enabled`
 * is false.
 */
const notOffered = { value: false, enabled: false }

const usual = { webClient: on, sms: off, email: off, push: off }

const types: readonly ActivityType[] = [
  { ...usual, id: '1', name: 'Операции по картам', serviceType: 'cards', sms: on },
  { ...usual, id: '2', name: 'Вход в систему', serviceType: 'clientEnter', email: on },
  { ...usual, id: '3', name: 'Новости банка', serviceType: 'news', sms: notOffered, push: notOffered },
  { ...usual, id: '4', name: 'Новые штрафы', serviceType: 'chargePenalty' },
  { ...usual, id: '5', name: 'Новые налоги', serviceType: 'chargeTax' },
  { ...usual, id: '6', name: 'Новые счета за ЖКУ', serviceType: 'ucharge' },
]

/**
 * Each customer has a separate map, but the type objects in it are shared at first. A change must
 * therefore put a new object into the map and never modify the one found there.
 */
export const subscriptionsOf = perCustomer(() => new Map(types.map(type => [type.id, type])))

const channel = v.optional(v.object({ value: v.boolean() }))
const saving = v.object({
  list: v.array(v.object({ id: v.string(), webClient: channel, sms: channel, email: channel, push: channel })),
})

export function subscriptionRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/users/subscriptions', context =>
    context.json({ list: [...subscriptionsOf(bank, context.get('customer')).values()] }),
  )

  routes.put('/v1/users/subscriptions', async context => {
    const customer = context.get('customer')
    const own = subscriptionsOf(bank, customer)
    // An unknown id or a refused channel throws here, before the loop that stores, so one bad item
    // leaves the whole list as it was.
    const changed = (await readBody(context, saving)).list.map(sent => {
      const type = own.get(sent.id) ?? refuse('Такой подписки нет')
      const states = channels.map(name => {
        if (sent[name]?.value && !type[name]?.enabled) refuse(`«${type.name}»: этот способ уведомления недоступен`)
        // The schema lets through just `value`, so `enabled` stays as stored, and a channel
        // missing from the request keeps its state. Sending false for a channel that isn't offered
        // is fine, which lets a client return the full list.
        return [name, { ...type[name], ...sent[name] }]
      })
      return { ...type, ...Object.fromEntries(states) }
    })
    for (const type of changed) own.set(type.id, type)
    noteActivity(bank, customer, 'settingsChange', 'Изменена подписка на уведомления')
    return context.json({ result: true })
  })
}
