import { dayFrom, demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'

const { currentAccount } = demoProducts
const current = { id: 'current', typeId: 'current', fullName: 'Текущий счёт', showAsAcc: true }
const savings = { id: 'savings', typeId: 'savings', fullName: 'Накопительный счёт', showAsAcc: true }

/** Accounts in daily use, a hidden one, an empty, a blocked and a closed one. */
export const annasAccounts = (now: Date): Partial<ProductLists> => ({
  accounts: [
    {
      id: currentAccount.id,
      number: currentAccount.number,
      systemName: 'Текущий счёт',
      accountType: current,
      status: 'OPEN',
      rest: '213266.15',
      createDate: dayFrom(now, -1200),
      currencyIsoCode: 'RUR',
      cards: [{ id: 'card-3305' }],
      actions: { canOpenAccountCommission: true },
    },
    {
      id: 'account-8402',
      number: '40817840000000008402',
      systemName: 'Счёт в долларах',
      accountType: current,
      status: 'OPEN',
      rest: '1250.40',
      createDate: dayFrom(now, -400),
      currencyIsoCode: 'USD',
    },
    {
      id: 'account-7718',
      number: '40817810000000007718',
      name: 'На ремонт',
      systemName: 'Накопительный счёт',
      accountType: savings,
      status: 'OPEN',
      isHidden: true,
      rest: '40000.00',
      createDate: dayFrom(now, -90),
      currencyIsoCode: 'RUR',
    },
    {
      id: 'account-2290',
      number: '40817810000000002290',
      systemName: 'Резервный счёт',
      accountType: savings,
      status: 'OPEN',
      rest: '0.00',
      createDate: dayFrom(now, -200),
      currencyIsoCode: 'RUR',
    },
    {
      id: 'account-5034',
      number: '40817810000000005034',
      systemName: 'Счёт для выплат',
      accountType: current,
      status: 'BLOCKED',
      rest: '0.00',
      createDate: dayFrom(now, -800),
      currencyIsoCode: 'RUR',
    },
    {
      id: 'account-1187',
      number: '40817810000000001187',
      systemName: 'Старый счёт',
      accountType: current,
      status: 'CLOSED',
      rest: '0.00',
      createDate: dayFrom(now, -2000),
      closeDate: dayFrom(now, -300),
      currencyIsoCode: 'RUR',
    },
  ],
})
