/*
 * Serves each kind of product as a list, with the time of its last renewal in the `Last-Modified`
 * header.
 */
import type { Bank } from '../bank'
import type { Routes } from '../subject'
import { listProducts } from './products'

const lists = [
  ['accounts', 'accounts'],
  ['cards', 'cards'],
  ['deposits', 'deposits'],
  ['credits', 'credits'],
  ['broker/accounts', 'brokerageAccounts'],
  ['insurance/contracts', 'insuranceContracts'],
] as const

export function productRoutes(routes: Routes, bank: Bank) {
  for (const [path, kind] of lists) {
    routes.get(`/v1/${path}`, context => {
      const customer = context.get('customer')
      const { renewedAt } = bank.productsOf(customer.id)
      // Must come before the header is set, so that a forced update already reports the new time.
      if (context.req.query('_forceUpdate') === 'true') renewedAt.set(kind, new Date())
      context.header('Last-Modified', (renewedAt.get(kind) ?? bank.startedAt).toUTCString())
      const list: readonly { readonly isHidden?: boolean }[] = listProducts(bank, customer, kind)
      // Hidden products are left out for accounts only; other kinds are sent whole, with their
      // `isHidden` flag.
      const isWhole = kind !== 'accounts' || context.req.query('showHidden') === 'true'
      return context.json({ result: true, list: isWhole ? list : list.filter(({ isHidden }) => !isHidden) })
    })
  }
}
