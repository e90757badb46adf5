import type {
  AccountRecord,
  BrokerageAccountRecord,
  CardRecord,
  CreditRecord,
  DepositRecord,
  ProductRecord,
} from '@/products/productRecords'
import { historySelectors } from '../historySelectors'

/** The lists that a page of the history holds. */
export interface HistoryProductLists {
  readonly accounts?: readonly AccountRecord[]
  readonly cards?: readonly CardRecord[]
  readonly deposits?: readonly DepositRecord[]
  readonly credits?: readonly CreditRecord[]
  readonly brokerageAccounts?: readonly BrokerageAccountRecord[]
}

const none: readonly never[] = []

export const historyProducts = {
  /** What the filter offers: the products in use. */
  getProducts: (page: HistoryProductLists): readonly ProductRecord[] => historySelectors.productsSelector(page),

  /** Money came into or left any of them, also those that are hidden or closed by now. */
  getAllSelectedProducts: ({
    accounts = none,
    cards = none,
    deposits = none,
    brokerageAccounts = none,
  }: HistoryProductLists): readonly string[] =>
    [...accounts, ...cards, ...deposits, ...brokerageAccounts].map(({ id }) => id),
}
