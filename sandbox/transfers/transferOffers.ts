/*
 * Holds the terms of all kinds of transfers in one list, with those of `fpsOffers` first, and
 * serves it whole. The route reads neither the customer nor the query, so picking the right terms
 * by `type` and the `to…` flags is left to the caller.
 */
import { fpsOffers } from '../fps/consent'
import type { Routes } from '../subject'

/**
 * Offers of one type are told apart by these flags: of the three for `transferRubExternal`,
 * `rub-2` is for people, `rub-3` for companies and `rub-4` for the budget.
 */
const toPeople = { toPrivate: true, toIndividual: true }

/** The terms that are shown below a transfer's fields. */
export const transferOffers = [
  ...fpsOffers,
  {
    id: 'rub-1',
    type: 'transferRubInternal',
    ...toPeople,
    toLegal: true,
    text: 'Перевод внутри банка зачисляется сразу и без комиссии.',
  },
  { id: 'rub-2', type: 'transferRubExternal', ...toPeople, text: 'Перевод в другой банк идет до трех рабочих дней.' },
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
  { id: 'p2p-1', type: 'transferP2P', needApprove: true, text: 'Принимаю условия перевода с карты на карту' },
  { id: 'cur-1', type: 'transferCurrInternal', text: 'Перевод внутри банка зачисляется в тот же день.' },
  {
    id: 'cur-2',
    type: 'transferCurrExternal',
    needApprove: true,
    text: 'Перевод не нарушает валютного законодательства',
  },
  { id: 'fatca-1', type: 'fatca', needApprove: true, text: 'Подтверждаю, что сведения верны' },
  { id: 'visa-1', type: 'visaAliasTransferOffer', needApprove: true, text: 'Принимаю правила переводов Visa' },
  { id: 'visa-2', type: 'visaAliasOffer', needApprove: true, text: 'Разрешаю передать алиас платежной системе Visa' },
]

export function transferOfferRoutes(routes: Routes) {
  routes.get('/v1/offers', context => context.json({ result: true, list: transferOffers }))
}
