import type {
  AccountRecord,
  BrokerageAccountRecord,
  CardRecord,
  CreditRecord,
  DepositRecord,
  InsuranceContractRecord,
  ProductActions,
} from '@/products/productRecords'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { merge } from '../merge'

interface Records {
  accounts: AccountRecord
  cards: CardRecord
  deposits: DepositRecord
  credits: CreditRecord
  brokerageAccounts: BrokerageAccountRecord
  insuranceContracts: InsuranceContractRecord
}

export type ProductKind = keyof Records
export type Product<Kind extends ProductKind> = Omit<Records[Kind], 'entityType'>
export type ProductLists = { [Kind in ProductKind]: readonly Product<Kind>[] }

/**
 * Called whenever a product is read, so that its flags follow its state, also for a product that was just opened.
 * A field of the product's own record takes precedence over a returned one.
 */
export type ProductFields = {
  readonly [Kind in ProductKind]?: (product: Product<Kind>, customer: Customer, bank: Bank) => Partial<Product<Kind>>
}

export interface MainProduct {
  readonly productId: string
  readonly entityType: 'account' | 'card' | 'credit'
}

/** What a customer has at the bank, as it is stored. */
export interface CustomerProducts extends ProductLists {
  /** The product that the customer wants to see first. */
  main?: MainProduct | undefined
  /** When the figures of a kind were last renewed. */
  readonly renewedAt: Map<string, Date>
}

export const joinProducts = (parts: readonly Partial<ProductLists>[]): CustomerProducts => ({
  accounts: parts.flatMap(part => part.accounts ?? []),
  cards: parts.flatMap(part => part.cards ?? []),
  deposits: parts.flatMap(part => part.deposits ?? []),
  credits: parts.flatMap(part => part.credits ?? []),
  brokerageAccounts: parts.flatMap(part => part.brokerageAccounts ?? []),
  insuranceContracts: parts.flatMap(part => part.insuranceContracts ?? []),
  renewedAt: new Map(),
})

/** The customer's products of a kind, with the flags and fields that all subjects give them. */
export function listProducts<Kind extends ProductKind>(
  bank: Bank,
  customer: Customer,
  kind: Kind,
): readonly Product<Kind>[] {
  const lists: ProductLists = bank.productsOf(customer.id)
  const fieldsOf = bank.subjects.flatMap(({ productFields }) => productFields?.[kind] ?? [])
  return lists[kind].map(stored =>
    fieldsOf.reduce<Product<Kind>>((product, fields) => merge(fields(stored, customer, bank), product), stored),
  )
}

/** Neither blocked nor closed. */
export const isUsable = ({ status }: { readonly status?: string }) => status === 'OPEN' || status === 'ACTIVE'

/** For `productFields`: flags that every usable product of a kind has. */
export const whileUsable = (actions: ProductActions) => (product: { readonly status?: string }) =>
  isUsable(product) ? { actions } : {}
