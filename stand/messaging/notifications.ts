/*
 * Serves the notifications a customer hasn't dismissed yet and removes those the client names.
 * They are kept in memory by customer id, starting with four for customer 1001.
 */
import { Hono } from 'hono'
import type { UserNotification } from '@/messaging/userNotifications'
import type { Bank } from '../bank'
import type { StandEnv } from '../signIn/sessions'

const minute = 60_000
const day = 24 * 60 * minute

/** What the bank has to say to the demo customer, the newest first. */
const notificationsOf = ({ startedAt }: Bank): readonly UserNotification[] => {
  // Cuts the ISO string after the seconds, which drops the milliseconds and the Z: the time is
  // UTC, but the text no longer says so.
  const ago = (time: number) => new Date(startedAt.getTime() - time).toISOString().slice(0, 19)
  return [
    {
      id: 'n1',
      type: 'fps',
      message: 'Пётр И. просит перевести <b>1 500 ₽</b> через СБП',
      date: ago(12 * minute),
      attributes: { redirect_fps_service: true },
    },
    {
      id: 'n2',
      type: 'charge',
      message: 'Найдено новое начисление: штраф ГИБДД, 500 ₽.',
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

export function notificationRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  // Times are reckoned once, from the bank's start, so they don't move between requests.
  const unseen = new Map([['1001', notificationsOf(bank)]])
  routes.get('/v1/users/notifications', context => context.json({ list: unseen.get(context.get('customer').id) ?? [] }))
  routes.delete('/v1/users/notifications', async context => {
    const { ids } = await context.req.json<{ ids: readonly string[] }>()
    const { id: customerId } = context.get('customer')
    // Ids that aren't in the list are ignored, so repeating a deletion does no harm. A customer
    // without a list gets an empty one.
    unseen.set(customerId, unseen.get(customerId)?.filter(({ id }) => !ids.includes(id)) ?? [])
    return context.json({ result: true })
  })
  return routes
}
