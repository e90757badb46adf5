/*
 * Offers one pre-approved loan, tied to customer 1001 and dated three days back, by handing the
 * list to serveOffers under the 'credits' name.
 */
import type { Bank } from '../bank'
import { type StandOffer, serveOffers } from '../products/offers'
import type { Routes } from '../subject'

const offers: readonly StandOffer[] = [
  {
    id: '401',
    name: 'Наличными',
    productType: 'credit',
    personal: {
      customerId: '1001',
      daysAgo: 3,
      htmlText: '<h3>Вам одобрено до 600 000 ₽</h3><p>От 16,9 % годовых, деньги придут на карту сразу</p>',
    },
  },
]

export const offerRoutes = (routes: Routes, bank: Bank) => serveOffers(routes, bank, 'credits', offers)
