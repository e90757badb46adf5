import type { Amount } from '@/core/money'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { refuse } from '../refusal'
import { listProducts, type Product } from './products'

/** A product that holds money. */
export type Wallet =
  | (Product<'accounts'> & { readonly walletType: 'account' })
  | (Product<'cards'> & { readonly walletType: 'card' })
  | (Product<'deposits'> & { readonly walletType: 'deposit' })
  | (Product<'brokerageAccounts'> & { readonly walletType: 'brokerage_account' })

export const walletsOf = (bank: Bank, customer: Customer): readonly Wallet[] => [
  ...listProducts(bank, customer, 'accounts').map(one => ({ ...one, walletType: 'account' as const })),
  ...listProducts(bank, customer, 'cards').map(one => ({ ...one, walletType: 'card' as const })),
  ...listProducts(bank, customer, 'deposits').map(one => ({ ...one, walletType: 'deposit' as const })),
  ...listProducts(bank, customer, 'brokerageAccounts').map(one => ({
    ...one,
    walletType: 'brokerage_account' as const,
  })),
]

export const findWallet = (bank: Bank, customer: Customer, id: string | undefined): Wallet | undefined =>
  walletsOf(bank, customer).find(wallet => wallet.id === id)

/** The customer's product with the id that a request names. Any other id is refused. */
export const needWallet = (bank: Bank, customer: Customer, id: string | undefined): Wallet =>
  findWallet(bank, customer, id) ?? refuse('Счет или карта не найдены')

export function restOf(wallet: Wallet): Amount {
  if (wallet.walletType === 'account') return wallet.rest ?? 0
  return (wallet.walletType === 'brokerage_account' ? wallet.currentRest : wallet.balance) ?? 0
}

/** The product that holds a wallet's money: the account, for a card that has moved to one and keeps none itself. */
export const holderOf = (bank: Bank, customer: Customer, id: string): string =>
  bank.productsOf(customer.id).cards.find(card => card.id === id && card.balance === undefined)?.accountId ?? id

/** The fields by which an operation names where its money comes from. */
export const sourceFields = ({ id, walletType, number, currencyIsoCode }: Wallet) => ({
  fromId: id,
  fromType: walletType,
  fromNumber: number,
  fromCurrencyIsoCode: currencyIsoCode,
})

export const targetFields = ({ id, walletType, number, currencyIsoCode }: Wallet) => ({
  toId: id,
  toType: walletType,
  toNumber: number,
  toCurrencyIsoCode: currencyIsoCode,
})
