import { type Amount, addAmounts } from '@/core/money'
import { currencySymbol } from '@/i18n/money/currencies'
import { currencyCodes } from '@/i18n/money/currencyList'
import { isCreditCard } from '@/products/helpers/kinds'
import type { AccountRecord, BrokerageAccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'

/** The bank's rules for which money counts in the balance. */
export interface BalanceRules {
  /** How many currencies are shown before the customer opens the rest. Without it there is no balance. */
  readonly displayQuantity?: number
  /** Without types, no account and no deposit counts. */
  readonly accountTypes?: readonly string[]
  readonly accountStates?: readonly string[]
  /** Without states, no card counts. */
  readonly cardStates?: readonly string[]
  /** A card and its account hold the same money: if true, the account counts, otherwise the card. */
  readonly useAccount?: boolean
  readonly checkBlockedFunds?: boolean
  readonly productList?: readonly ('ACCOUNT' | 'BROKERAGE_ACCOUNT' | 'DEPOSIT' | 'CREDIT_CARD' | 'DEBIT_CARD')[]
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly availableBalance?: BalanceRules
  }
}

interface Products {
  readonly accounts: readonly AccountRecord[]
  readonly brokerageAccounts: readonly BrokerageAccountRecord[]
  readonly deposits: readonly DepositRecord[]
  readonly cards: readonly CardRecord[]
}

export interface CurrencySum {
  readonly currencyIsoCode: string
  readonly sum: string
}

const hasId = (id: string | undefined) => (product: { readonly id: string }) => product.id === id

function countedCards({ cards, accounts, deposits }: Products, rules: BalanceRules) {
  const additional = new Set(cards.flatMap(card => card.additional ?? []))
  const hasAccount = ({ accountId }: CardRecord) =>
    accountId !== undefined && [...accounts, ...deposits].some(hasId(accountId))
  return cards.filter(
    card =>
      rules.cardStates?.includes(card.status ?? '') &&
      !card.isHidden &&
      !card.isForeignBank &&
      !additional.has(card.id) &&
      !(rules.useAccount && hasAccount(card)),
  )
}

/** A card's balance is what it can pay, with what is left of its credit limit. */
const worthOf = ({ balance, hold }: CardRecord, rules: BalanceRules): string =>
  addAmounts(balance, rules.checkBlockedFunds ? hold : 0)

const currencyOf = ({ currencyIsoCode }: { readonly currencyIsoCode?: string }) =>
  currencyIsoCode || currencyCodes.currISOCodeLegacy

/** Cards on one account share its money, so only the last one counts. */
function oncePerAccount(cards: readonly CardRecord[]): readonly CardRecord[] {
  const accountOf = (card: CardRecord) => card.paymentRequisites?.account ?? `card ${card.id}`
  return [...new Map(cards.map(card => [`${currencyOf(card)} ${accountOf(card)}`, card])).values()]
}

const firstCurrencies = ['UZS', 'RUB', 'RUR', 'USD', 'EUR']

/**
 * The money that the customer can use, as one exact sum for each currency. The bank names no sum for what isn't the
 * customer's own, such as an additional card of somebody else's account.
 */
export function getBalance(products: Products, rules: BalanceRules): readonly CurrencySum[] {
  const { accountTypes = [], productList = [], useAccount } = rules
  const states = rules.accountStates?.length ? rules.accountStates : ['OPEN']
  const cards = countedCards(products, rules)
  const isCounted = ({ id, isHidden, status = '', accountType }: AccountRecord | DepositRecord) =>
    !isHidden &&
    accountTypes.includes(accountType?.typeId ?? '') &&
    states.includes(status) &&
    (useAccount || !cards.some(card => card.accountId === id))

  const isListed = (kind: (typeof productList)[number]) => productList.includes(kind)
  const share = (product: Parameters<typeof currencyOf>[0], amount: Amount | undefined) => ({
    currency: currencyOf(product),
    amount,
  })
  const shares = [
    ...(isListed('ACCOUNT') ? products.accounts.filter(isCounted).map(account => share(account, account.rest)) : []),
    ...products.brokerageAccounts
      .filter(({ status }) => isListed('BROKERAGE_ACCOUNT') && status === 'OPEN')
      .map(account => share(account, account.currentRest)),
    ...(isListed('DEPOSIT') ? products.deposits.filter(isCounted).map(deposit => share(deposit, deposit.balance)) : []),
    ...oncePerAccount(cards.filter(card => isListed(isCreditCard(card) ? 'CREDIT_CARD' : 'DEBIT_CARD'))).map(card =>
      share(card, worthOf(card, rules)),
    ),
  ]

  // The rouble has two currency codes but one sign.
  const sums = new Map<string, CurrencySum>()
  for (const { currency, amount } of shares) {
    const sign = currencySymbol(currency)
    const { currencyIsoCode, sum } = sums.get(sign) ?? { currencyIsoCode: currency, sum: '0' }
    sums.set(sign, { currencyIsoCode, sum: addAmounts(sum, amount) })
  }
  const inOrder = [...sums.values()]
  const isFirst = ({ currencyIsoCode }: CurrencySum) => firstCurrencies.includes(currencyIsoCode)
  return [
    ...firstCurrencies.flatMap(code => inOrder.filter(({ currencyIsoCode }) => currencyIsoCode === code)),
    ...inOrder.filter(sum => !isFirst(sum)),
  ]
}
