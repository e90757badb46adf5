import type {
  AccountRecord,
  BrokerageAccountRecord,
  CardRecord,
  CreditRecord,
  DepositRecord,
  ProductRecord,
} from '@/products/productRecords'
import { historySelectors } from '../historySelectors'

/** The customer's products, as far as the page of the history has fetched them. */
export interface HistoryProductLists {
  readonly accounts?: readonly AccountRecord[]
  readonly cards?: readonly CardRecord[]
  readonly deposits?: readonly DepositRecord[]
  readonly credits?: readonly CreditRecord[]
  readonly brokerageAccounts?: readonly BrokerageAccountRecord[]
}

const none: readonly never[] = []

export const historyProducts = {
  /** The products that the filter offers: only those in use. */
  getProducts: (page: HistoryProductLists): readonly ProductRecord[] => historySelectors.productsSelector(page),

  /** The ids of all products, also of hidden and closed ones, which may have operations too. */
  getAllSelectedProducts: ({
    accounts = none,
    cards = none,
    deposits = none,
    brokerageAccounts = none,
  }: HistoryProductLists): readonly string[] =>
    [...accounts, ...cards, ...deposits, ...brokerageAccounts].map(({ id }) => id),
}
