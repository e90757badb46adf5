import { subtractAmounts } from '@/core/money'
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { operationsOf } from '../history/ledger'
import { merchantCategories } from '../history/merchantCategories'
import { type Held, movementsOf } from '../history/movements'
import { holderOf, restOf, walletsOf } from '../products/balances'

export const cashOffIdOf = (productId: string) => `co-${productId}`

const month = 30 * 24 * 3600 * 1000

/** What the service has found in other banks, by the customer's login. */
const productsElsewhere: Readonly<Record<string, readonly object[]>> = {
  anna: [
    { id: 'co-other-1', kind: 'account', bank: 'Банк «Север»', name: 'Сберегательный', rest: '18250.40' },
    { id: 'co-other-2', kind: 'card', bank: 'Банк «Север»', name: 'Для покупок', rest: '4310.00' },
    { id: 'co-other-3', kind: 'deposit', bank: 'Речной банк', name: 'Годовой', rest: '120000.00' },
    { id: 'co-other-4', kind: 'credit', bank: 'Речной банк', name: 'На технику', rest: '-23400.00' },
  ],
}

const heldBy = (holder: string, { holders = {} }: Held) => Object.keys(holders).filter(id => holders[id] === holder)

/** The customer's products, and their operations of the last thirty days. */
export function figuresOf(bank: Bank, customer: Customer) {
  const own = walletsOf(bank, customer).map(wallet => {
    // A limit is the bank's money, not the customer's.
    const creditLimit = wallet.walletType === 'card' && !wallet.isDebet ? wallet.creditLimit : undefined
    const isHeld = holderOf(bank, customer, wallet.id) !== wallet.id
    return {
      id: cashOffIdOf(wallet.id),
      // The money of a card on an account counts once, as the account's.
      kind: isHeld ? 'held' : creditLimit ? 'credit' : wallet.walletType,
      name: wallet.name ?? wallet.systemName,
      rest: creditLimit ? subtractAmounts(restOf(wallet), creditLimit) : restOf(wallet),
      currency: wallet.currencyIsoCode,
    }
  })
  const since = Date.now() - month
  const movements = operationsOf(bank, customer)
    .filter(({ date = '', extDocType }) => Date.parse(`${date}Z`) >= since && extDocType !== 'TransferCardAccount')
    .flatMap(operation =>
      [...movementsOf(operation)].map(([id, sum]) => ({
        // The account, and its card that has paid.
        products: [id, ...heldBy(id, operation)].map(cashOffIdOf),
        date: `${operation.date}Z`,
        category: merchantCategories.find(({ code }) => code === operation.mcc)?.description ?? 'Прочее',
        cashback: operation.cashbackAmount,
        sum,
      })),
    )
  return { products: [...own, ...(productsElsewhere[customer.login] ?? [])], movements }
}
