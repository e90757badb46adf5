/*
 * Makes Ольга's products from the first two accounts and first two cards of Анна, with changed ids
 * and numbers and her own name on the cards.
 */
import { annasAccounts } from '../accounts/demoAccounts'
import { annasCards } from '../cards/demoCards'
import type { ProductLists } from '../products/products'
import { olgasAccount } from '../transfers/recipients'

/** Changes the last digits of Анна's product, so that no number belongs to two products. */
const withOwnNumber = <Product extends { readonly id: string; readonly number?: string }>(
  product: Product,
): Product => {
  // Only the fourth digit from the end becomes 2, so 'account-1605' turns into 'account-2605'.
  // Text that does not end in four digits stays as it is. The account-2605 check below relies on
  // the changed id.
  const change = (text: string) => text.replace(/\d(?=\d{3}$)/, '2')
  return { ...product, id: change(product.id), number: product.number && change(product.number) }
}

const holder = { embossedName: 'OLGA VESNINA', cardHolderName: 'Веснина Ольга Петровна' }

export const olgasProducts = (now: Date): Partial<ProductLists> => ({
  accounts: annasAccounts(now)
    .accounts?.slice(0, 2)
    .map(withOwnNumber)
    .map(account => (account.id === 'account-2605' ? { ...account, number: olgasAccount } : account)),
  cards: annasCards(now)
    .cards?.slice(0, 2)
    .map(card => ({ ...withOwnNumber(card), ...holder })),
})
