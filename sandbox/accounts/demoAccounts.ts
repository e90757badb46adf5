/*
 * Supplies the accounts that a demo customer starts with, one for each state the screens and the
 * closing rules have to deal with. Opening and closing days are counted back from the given
 * moment, so the accounts keep their age whenever the sandbox is started. Rests are text with two
 * decimals, in the currency of the account.
 */
import { dayFrom } from '../bankTime'
import { demoProducts } from '../products/demoProducts'
import type { ProductLists } from '../products/products'
import { typeInRecord } from './accountTypes'

/**
 * The id and number of the main account are taken from demoProducts, so a change there reaches
 * this list too.
 */
const { currentAccount } = demoProducts
/**
 * Shared by several accounts below. Its id stays 'current', by which the closing fee is found,
 * while its typeId becomes 'CAR'; for savings both are 'savings'.
 */
const current = typeInRecord('current', 'Текущий счет')
const savings = typeInRecord('savings', 'Накопительный счет')

/** Accounts in daily use, a hidden one, an empty, a blocked and a closed one. */
export const annasAccounts = (now: Date): Partial<ProductLists> => ({
  accounts: [
    {
      id: currentAccount.id,
      number: currentAccount.number,
      systemName: 'Текущий счет',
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
      systemName: 'Счет в долларах',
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
      systemName: 'Накопительный счет',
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
      systemName: 'Резервный счет',
      accountType: savings,
      status: 'OPEN',
      rest: '0.00',
      createDate: dayFrom(now, -200),
      currencyIsoCode: 'RUR',
    },
    {
      id: 'account-5034',
      number: '40817810000000005034',
      systemName: 'Счет для выплат',
      accountType: current,
      status: 'BLOCKED',
      rest: '0.00',
      createDate: dayFrom(now, -800),
      currencyIsoCode: 'RUR',
    },
    {
      id: 'account-1187',
      number: '40817810000000001187',
      systemName: 'Старый счет',
      accountType: current,
      status: 'CLOSED',
      rest: '0.00',
      createDate: dayFrom(now, -2000),
      closeDate: dayFrom(now, -300),
      currencyIsoCode: 'RUR',
    },
  ],
})
