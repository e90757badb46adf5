/*
 * Checks which products count in the balance, how their sums are added and ordered, and when the
 * balance is known. The table calls getBalance directly with small records, while the last two
 * tests put data into the shared store and read it through the selectors. Most sums are powers of
 * two, so a total tells which products were counted: 5 can only be 1 + 4. Nothing here resets the
 * store between the tests.
 */
import { expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import type { AccountRecord, CardRecord, DepositRecord } from '@/products/productRecords'
import { type BalanceRules, getBalance } from './balance'
import { mainBalanceSelectors, selectBalanceStatus } from './mainBalanceSelectors'

const accountType = { typeId: 'current' }
/**
 * The further fields come last, so a case can replace any default, or take a sum away with an
 * explicit undefined.
 */
const account = (id: string, rest: string, more: Partial<AccountRecord> = {}): AccountRecord => ({
  entityType: entityTypes.ACCOUNT,
  id,
  accountType,
  status: 'OPEN',
  currencyIsoCode: 'RUR',
  rest,
  ...more,
})
const card = (id: string, balance: string, more: Partial<CardRecord> = {}): CardRecord => ({
  entityType: entityTypes.CARD,
  id,
  status: 'ACTIVE',
  isDebet: true,
  currencyIsoCode: 'RUR',
  balance,
  ...more,
})
/**
 * Has no currency and a number for its balance, unlike the accounts. It therefore also checks the
 * default currency and the adding of numbers to strings.
 */
const deposit: DepositRecord = { entityType: entityTypes.DEPOSIT, id: 'd', accountType, status: 'OPEN', balance: 100 }

/**
 * Leaves out accountStates, so getBalance falls back to OPEN, and checkBlockedFunds, so held money
 * isn't added. With useAccount a card gives way to its account if that is among the products.
 */
const everything: BalanceRules = {
  accountTypes: ['current'],
  cardStates: ['ACTIVE'],
  useAccount: true,
  productList: ['ACCOUNT', 'BROKERAGE_ACCOUNT', 'DEPOSIT', 'CREDIT_CARD', 'DEBIT_CARD'],
}

interface Case {
  readonly what: string
  readonly accounts?: readonly AccountRecord[]
  readonly deposits?: readonly DepositRecord[]
  readonly cards?: readonly CardRecord[]
  readonly rules?: BalanceRules
  /**
   * The order of the keys matters too, since the test compares lists of entries.
   */
  readonly sums: Readonly<Record<string, string>>
}

/**
 * Cards with the same number here are counted once. It is not the accountId, which links a card to
 * a product in the lists.
 */
const onAccount = { paymentRequisites: { account: '40817' } }
/**
 * With checkBlockedFunds a balance of 10 becomes 10 + 5 = 15. The limit of 1000 must not be added,
 * because the balance already contains what is left of it.
 */
const limited = { hold: '5', creditLimit: '1000' }

// Of two cards on one account the last one counts, hence 2 + 4 + 8 = 14. Without useAccount a card
// displaces its account before the kinds of cards are filtered: account 1 drops out because of
// card 3, then the card itself does, and only account 2 is left. The rouble sums 4 + 8 + 100 make
// 112 under RUB, the code of the first rouble product, and CNY comes last as it isn't among the
// preferred currencies.
test.each<Case>([
  {
    what: 'kopecks that floating point loses',
    accounts: [account('1', '0.1'), account('2', '0.2')],
    sums: { RUR: '0.3' },
  },
  {
    what: 'accounts that are closed, of another type or hidden',
    accounts: [
      account('1', '1'),
      account('2', '2', { status: 'CLOSED' }),
      account('3', '4', { accountType: {} }),
      account('4', '8', { isHidden: true }),
    ],
    sums: { RUR: '1' },
  },
  {
    what: 'two cards on one account, and two without any',
    cards: [card('1', '1', onAccount), card('2', '2', onAccount), card('3', '4'), card('4', '8')],
    sums: { RUR: '14' },
  },
  {
    what: 'an additional card, another bank’s, a blocked and a hidden one',
    cards: [
      card('1', '1', { additional: ['2'] }),
      card('2', '2'),
      card('3', '4', { isForeignBank: true }),
      card('4', '8', { status: 'BLOCKED' }),
      card('5', '16', { isHidden: true }),
    ],
    sums: { RUR: '1' },
  },
  {
    what: 'a card whose account is on show',
    accounts: [account('1', '1')],
    cards: [card('2', '2', { accountId: '1' }), card('3', '4', { accountId: 'unknown' })],
    sums: { RUR: '5' },
  },
  {
    what: 'an account whose card counts, even when cards of its kind are left out',
    accounts: [account('1', '1'), account('2', '2')],
    cards: [card('3', '4', { accountId: '1', isDebet: false })],
    rules: { ...everything, useAccount: false, productList: ['ACCOUNT', 'DEBIT_CARD'] },
    sums: { RUR: '2' },
  },
  {
    what: 'held money, and the bank’s own once',
    cards: [card('1', '10', limited)],
    rules: { ...everything, checkBlockedFunds: true },
    sums: { RUR: '15' },
  },
  {
    what: 'both codes of the rouble, none at all, and the order of the currencies',
    accounts: [
      account('1', '1', { currencyIsoCode: 'CNY' }),
      account('2', '2', { currencyIsoCode: 'USD' }),
      account('3', '4', { currencyIsoCode: 'RUB' }),
      account('4', '8'),
      account('5', '16', { currencyIsoCode: 'UZS' }),
    ],
    deposits: [deposit],
    sums: { UZS: '16', RUB: '112', USD: '2', CNY: '1' },
  },
  {
    what: 'products without a sum',
    accounts: [account('1', '1'), account('2', '', { rest: undefined })],
    deposits: [{ ...deposit, balance: undefined }],
    cards: [card('1', '2'), card('2', '', { balance: undefined })],
    sums: { RUR: '3' },
  },
  { what: 'nothing that the bank names', accounts: [account('1', '1')], rules: {}, sums: {} },
])('the balance of $what', ({ accounts = [], deposits = [], cards = [], rules = everything, sums }) => {
  const balance = getBalance({ accounts, deposits, cards, brokerageAccounts: [] }, rules)
  expect(balance.map(({ currencyIsoCode, sum }) => [currencyIsoCode, sum])).toEqual(Object.entries(sums))
})

// The selector has to filter these accounts, since getBalance looks only at their status and not
// at isHidden.
test('a hidden brokerage account is not among the products of the main page', () => {
  updateData(dataIds.BROKERAGEACCOUNTS, { list: [{ id: 'shown' }, { id: 'hidden', isHidden: true }] })
  expect(mainBalanceSelectors.brokerageAccounts(getState()).data.map(({ id }) => id)).toEqual(['shown'])
})

// Only a service that is exactly true is waited for: deposits are false and brokerage accounts
// aren't named, so neither list holds the status back. An empty list counts as read, which is why
// the status becomes known once the cards arrive.
test('the balance waits for no list of a service that the bank has not named', () => {
  updateData(dataIds.USER_SERVICES, { accounts: true, cards: true, deposits: false })
  updateData(dataIds.ACCOUNTS, { list: [] })
  expect(selectBalanceStatus(getState())).toBe('awaited')
  updateData(dataIds.CARDS, { list: [] })
  expect(selectBalanceStatus(getState())).toBe('known')
})
