/*
 * Supplies the demo accounts: two in daily use and a hidden savings account. Opening dates are
 * counted back from the given moment, so they keep their age whenever the stand starts.
 */
import { dayFrom, demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'

/**
 * Its id and number come from the shared demo products, because the demo credits name the same
 * account for repayment. Typing them here anew could break that tie.
 */
const { currentAccount } = demoProducts
/**
 * The rouble and the dollar account refer to this one object, so a change made through either
 * shows in both.
 */
const current = { typeId: 'current', fullName: 'Текущий счёт', showAsAcc: true }

/** Those of every day, and one that she has hidden. */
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
      accountType: { typeId: 'savings', fullName: 'Накопительный счёт', showAsAcc: true },
      status: 'OPEN',
      isHidden: true,
      rest: '40000.00',
      createDate: dayFrom(now, -90),
      currencyIsoCode: 'RUR',
    },
  ],
})
