import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { merge } from '../merge'
import { announce } from '../omni/crossChannel'
import type { Product, ProductKind, ProductLists } from './products'

/** Replaces the customer's list of one kind of product, and announces it to their devices. */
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

/** Adds a product. It must be empty at first: its money comes by an operation. */
export const addProduct = <Kind extends ProductKind>(
  bank: Bank,
  customer: Customer,
  kind: Kind,
  added: Product<Kind>,
) => replaceProducts(bank, customer, kind, list => [...list, added])

/** Changes any fields but the balance, which only the ledger changes. */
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
