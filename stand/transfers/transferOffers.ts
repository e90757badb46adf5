/*
 * Holds the terms of transfers and serves them as one list. Rows can share a type and differ by
 * recipient: `transferRubExternal` has three, for people, companies and the budget.
 */
import type { Routes } from '../subject'

/**
 * Spread into rub-1 and rub-2, which concern both kinds of people.
 */
const toPeople = { toPrivate: true, toIndividual: true }

/** The terms that stand below a transfer's fields. */
export const transferOffers = [
  {
    id: 'rub-1',
    type: 'transferRubInternal',
    ...toPeople,
    toLegal: true,
    text: 'Перевод внутри банка зачисляется сразу и без комиссии.',
  },
  { id: 'rub-2', type: 'transferRubExternal', ...toPeople, text: 'Перевод в другой банк идёт до трёх рабочих дней.' },
  {
    id: 'rub-3',
    type: 'transferRubExternal',
    toLegal: true,
    needApprove: true,
    text: 'Перевод не связан с предпринимательской деятельностью',
  },
  {
    id: 'rub-4',
    type: 'transferRubExternal',
    toBudget: true,
    toFpsBudget: true,
    text: 'Сведения о платеже банк передаст в ГИС ГМП.',
  },
]

export function transferOfferRoutes(routes: Routes) {
  // The whole list goes out whatever the query, so picking rows by type and recipient is left to
  // the receiver.
  routes.get('/v1/offers', context => context.json({ result: true, list: transferOffers }))
}
