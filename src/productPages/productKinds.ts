import { dataIds } from '@/core/data/dataIds'
import type { AccountRecord, CardRecord, CreditRecord, DepositRecord } from '@/products/productRecords'

const { ACCOUNTS, ACCOUNTS_HIDDEN, CARDS, CREDITS, DEPOSITS } = dataIds

/** The products that the customer can rename and hide. */
export type OwnProduct = AccountRecord | CardRecord | CreditRecord | DepositRecord

/**
 * `word` begins the kind's server paths and text keys, `noun` is used inside keys, `param` is the name of its id in
 * routes.
 */
export const productKinds = {
  ACCOUNT: {
    word: 'accounts',
    noun: 'Account',
    param: 'accountId',
    list: ACCOUNTS,
    lists: [ACCOUNTS, ACCOUNTS_HIDDEN],
  },
  CARD: { word: 'cards', noun: 'Card', param: 'cardId', list: CARDS, lists: [CARDS] },
  CREDIT: { word: 'credits', noun: 'Credit', param: 'creditId', list: CREDITS, lists: [CREDITS] },
  DEPOSIT: { word: 'deposits', noun: 'Deposit', param: 'depositId', list: DEPOSITS, lists: [DEPOSITS] },
} as const

export const kindOf = ({ entityType }: OwnProduct) => productKinds[entityType]

/** The lists to pass to `fetchData` after a change of the product. */
export const changedLists = (product: OwnProduct) => kindOf(product).lists.map(id => ({ id, forced: true }))

/** The props of every page about one product, in its window and on its route. */
export interface ProductProps<Product = OwnProduct> {
  readonly product: Product
}

export interface ProductPageProps<Product = OwnProduct> extends ProductProps<Product> {
  /** True on a route, where the header already names the page. */
  readonly isOnRoute?: boolean
}
