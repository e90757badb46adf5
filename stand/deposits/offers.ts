/*
 * Lists two deposit offers and hands them to serveOffers under the 'deposits' name.
 */
import type { Bank } from '../bank'
import { type StandOffer, serveOffers } from '../products/offers'
import type { Routes } from '../subject'

/**
 * The personal part ties an offer to one customer; 302 has none and so names nobody.
 */
const offers: readonly StandOffer[] = [
  {
    id: '301',
    name: { id: '30', name: 'Копилка' },
    productType: 'deposit',
    personal: {
      customerId: '1001',
      daysAgo: 1,
      htmlText:
        '<h3>Анна, ваша ставка — 15,7 %</h3><p>На полпроцента выше обычной, если открыть вклад до конца месяца</p>',
    },
  },
  { id: '302', name: { id: '31', name: 'Надёжный' }, productType: 'deposit' },
]

export const offerRoutes = (routes: Routes, bank: Bank) => serveOffers(routes, bank, 'deposits', offers)
