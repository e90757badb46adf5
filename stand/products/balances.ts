/*
 * Finds the products that hold money and moves amounts on them. changeRests takes signed amounts
 * by product id, rewrites the three lists, then stamps and announces just those in which something
 * changed. Accounts keep their money in rest, cards and deposits in balance, and restOf hides that
 * difference.
 */
import { type Amount, addAmounts, subtractAmounts } from '@/core/money'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { announce } from '../omni/crossChannel'
import type { CustomerProducts } from './products'

type MoneyList = 'accounts' | 'cards' | 'deposits'
type Wallet = CustomerProducts[MoneyList][number]

const moneyLists = ['accounts', 'cards', 'deposits'] as const

/** A customer's account, card or deposit by its id. */
export function findWallet(products: CustomerProducts, id: string | undefined): Wallet | undefined {
  return moneyLists.flatMap((list): readonly Wallet[] => products[list]).find(wallet => wallet.id === id)
}

export function restOf(wallet: Wallet): Amount {
  // A product with no amount counts as holding 0.
  if ('rest' in wallet) return wallet.rest ?? 0
  return ('balance' in wallet && wallet.balance) || 0
}

/** Puts money on products and takes it from them, by their ids, and tells the customer's devices what has changed. */
export function changeRests(bank: Bank, customer: Customer, changes: Readonly<Record<string, string>>) {
  const products = bank.productsOf(customer.id)
  // Copies every item and alters those named in changes; an id that no product has is passed over.
  const changed = <Item extends { readonly id: string }>(
    list: readonly Item[],
    change: (item: Item, by: string) => Partial<Item>,
  ) => list.map(item => ({ ...item, ...(changes[item.id] && change(item, changes[item.id] ?? '')) }))

  products.accounts = changed(products.accounts, ({ rest }, by) => ({ rest: addAmounts(rest, by) }))
  products.deposits = changed(products.deposits, ({ balance }, by) => ({ balance: addAmounts(balance, by) }))
  // Debt moves against the balance. Putting 500.00 on a card with 118940.12 available and 31059.88
  // owed gives 119440.12 and 30559.88. A card without a debt field doesn't gain one.
  products.cards = changed(products.cards, ({ balance, currentDebtAmount: debt }, by) => ({
    balance: addAmounts(balance, by),
    ...(debt !== undefined && { currentDebtAmount: subtractAmounts(debt, by) }),
  }))
  for (const list of moneyLists) {
    // Ids survive the rewriting above, so the new lists still show which kinds were touched.
    if (!products[list].some(({ id }) => changes[id])) continue
    products.renewedAt.set(list, new Date())
    announce(bank, customer.id, [list])
  }
}
