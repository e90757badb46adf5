import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { merge } from '../merge'
import { announce } from '../omni/crossChannel'
import type { Product, ProductKind, ProductLists } from './products'

/** Gives the customer a new list of a kind, and tells his devices of it. */
export function replaceProducts<Kind extends ProductKind>(
  bank: Bank,
  customer: Customer,
  kind: Kind,
  change: (list: readonly Product<Kind>[]) => readonly Product<Kind>[],
) {
  const products = bank.productsOf(customer.id)
  const lists: ProductLists = products
  Object.assign(products, { [kind]: change(lists[kind]) })
  products.renewedAt.set(kind, new Date())
  const changed: ProductKind = kind
  if (changed === 'insuranceContracts') return
  announce(bank, customer.id, [changed === 'brokerageAccounts' ? 'brokerageAccount' : changed])
}

/** Open it empty: its money comes by an operation. */
export const addProduct = <Kind extends ProductKind>(
  bank: Bank,
  customer: Customer,
  kind: Kind,
  added: Product<Kind>,
) => replaceProducts(bank, customer, kind, list => [...list, added])

/** For all but its money, which only the ledger changes. */
export const changeProduct = <Kind extends ProductKind>(
  bank: Bank,
  customer: Customer,
  kind: Kind,
  id: string,
  fields: Partial<Omit<Product<Kind>, 'rest' | 'balance' | 'currentRest'>>,
) =>
  replaceProducts(bank, customer, kind, list =>
    list.map(product => (product.id === id ? { ...product, ...merge(product, fields) } : product)),
  )
