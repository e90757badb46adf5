/*
 * Serves the list of currencies, the central bank's rates and the bank's own rates, all of them
 * read only.
 */
import type { Bank } from '../bank'
import type { Routes } from '../subject'
import { centralBankRates, currencies, findRate } from './rates'

export function rateRoutes(routes: Routes, bank: Bank) {
  routes.get('/v1/currencies', context => context.json({ result: true, list: Object.values(currencies) }))
  routes.get('/v1/currencies/rates/cbr', context => context.json({ result: true, list: centralBankRates }))
  /** All rates, or the one between the two currencies that are named. */
  routes.get('/v1/currencies/rates/exchange', context => {
    // Named currencies without a common rate give an empty list, since flat removes the empty
    // array; a found rate becomes a list of one.
    const pair = context.req.queries('iso')
    return context.json({ result: true, list: pair ? [findRate(bank.rates, ...pair) ?? []].flat() : bank.rates })
  })
}
