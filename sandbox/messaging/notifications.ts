/*
 * Keeps each customer's unseen notifications in a map by id. Reading the list removes nothing: a
 * notification stays until a delete request names its id. The demo entries are dated back from the
 * bank's start, so their ages at that moment are the same on each run.
 */
import * as v from 'valibot'
import type { UserNotification } from '@/messaging/userNotifications'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { readBody } from '../body'
import type { Customer } from '../customer'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'

const minute = 60_000
const day = 24 * 60 * minute

/** The bank's notifications for the demo customer, the newest first. */
const demoNotifications = ({ startedAt }: Bank): readonly UserNotification[] => {
  const ago = (time: number) => written(startedAt.getTime() - time)
  return [
    {
      id: 'n1',
      type: 'fps',
      message: 'Подключите СБП: переводы по номеру телефона до <b>100 000 ₽</b> без комиссии',
      date: ago(12 * minute),
      attributes: { redirect_fps_service: true },
    },
    {
      id: 'n2',
      type: 'chargeTax',
      message: 'Найдено новое начисление: транспортный налог, 2 400 ₽.',
      date: ago(5 * 60 * minute),
    },
    {
      id: 'n3',
      type: 'news',
      message: 'Вклад «Копилка»: ставка до 15,2 % годовых',
      date: ago(2 * day),
      attributes: { news_id: '301' },
    },
    {
      id: 'n4',
      type: 'signIn',
      message: 'Вход в приложение с нового устройства. Все входы — в разделе #serviceHistory#.',
      date: ago(3 * day),
    },
  ]
}

/** The notifications that a customer has not seen yet, by their ids. */
export const notificationsOf = perCustomer(() => new Map<string, UserNotification>())

export function addDemoNotifications(bank: Bank, customer: Customer) {
  // As the id is the key, adding the demo set twice replaces the four entries instead of doubling
  // them. It would also bring back the deleted ones.
  for (const notification of demoNotifications(bank)) notificationsOf(bank, customer).set(notification.id, notification)
}

export function notificationRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/users/notifications', context => {
    const unseen = [...notificationsOf(bank, context.get('customer')).values()]
    // Dates are compared as text, which relies on written giving text that sorts by time. An entry
    // without a date counts as empty and goes last.
    return context.json({ list: unseen.sort((one, other) => (other.date ?? '').localeCompare(one.date ?? '')) })
  })
  routes.delete('/v1/users/notifications', async context => {
    const { ids } = await readBody(context, v.object({ ids: v.array(v.string()) }))
    // An id that is not in the map is passed over, so a repeated request gets the same answer.
    for (const id of ids) notificationsOf(bank, context.get('customer')).delete(id)
    return context.json({ result: true })
  })
}
