/*
 * Lists deposit and credit offers and remembers which were refused. The personal text and start
 * date go only to customer 1001, and only until the offer is refused; the product itself stays in
 * the list for everyone. Refusals live as long as the routes made by one call.
 */
import { Hono } from 'hono'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import type { Bank } from '../bank'
import type { StandEnv } from '../signIn/sessions'

const refusableKinds = ['deposits', 'credits'] as const

/** The products that the bank offers, some of them to the demo customer himself until he refuses. */
export function offerRoutes({ startedAt }: Bank) {
  const routes = new Hono<StandEnv>()
  // Holds ids of both kinds together, so a deposit offer and a credit offer must not share one.
  const refused = new Set<string>()
  // Counts from the start of the bank, not from the request, so the dates stay put while it runs.
  const daysAgo = (days: number) => getDateApi(dayjs(startedAt).subtract(days, 'day'))
  const offers = {
    deposits: [
      {
        id: '301',
        name: { id: '30', name: 'Копилка' },
        productType: 'deposit',
        startDate: daysAgo(1),
        htmlText:
          '<h3>Анна, ваша ставка — 15,7 %</h3><p>На полпроцента выше обычной, если открыть вклад до конца месяца</p>',
      },
      { id: '302', name: { id: '31', name: 'Надёжный' }, productType: 'deposit' },
    ],
    credits: [
      {
        id: '401',
        name: 'Наличными',
        productType: 'credit',
        startDate: daysAgo(3),
        htmlText: '<h3>Вам одобрено до 600 000 ₽</h3><p>От 16,9 % годовых, деньги придут на карту сразу</p>',
      },
    ],
  }
  for (const kind of refusableKinds) {
    routes.get(`/v1/${kind}/offers`, context => {
      const isAnna = context.get('customer')?.id === '1001'
      // The personal fields are taken out first, so that offer alone is what others may see.
      const list = offers[kind].map(({ startDate, htmlText, ...offer }) => {
        const isPersonal = isAnna && htmlText !== undefined && !refused.has(offer.id)
        return isPersonal ? { ...offer, startDate, htmlText, personalOffer: true } : offer
      })
      return context.json({ result: true, list })
    })
    // Acknowledges the reading and stores nothing.
    routes.put(`/v1/${kind}/offers/:id/read`, context => context.json({ result: true }))
    routes.put(`/v1/${kind}/offers/:id/refused`, context => {
      // Refusing twice changes nothing, and an unknown id is accepted but matches no offer.
      refused.add(context.req.param('id'))
      return context.json({ result: true })
    })
  }
  return routes
}
