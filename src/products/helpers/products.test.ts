/*
 * Checks the product helpers against five sample products, down to the exact Russian text that a
 * customer reads. The samples are shared by the tests, which spread them into copies to vary a
 * field and never change them in place. A new value in a sample can therefore shift expectations
 * in several tests.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import type { AccountRecord, CardRecord, CreditRecord, DepositRecord } from '../productRecords'
import { prepareBanks } from './banks'
import { getCardTariffs, getCardTerms } from './cardTerms'
import { getItemTypeByEntity, getProductUrl, isCreditCard } from './kinds'
import { getStatus, getStatusClassName } from './productStatus'
import {
  getFollowPay,
  getProductBalance,
  getProductDescription,
  getProductKeyWords,
  getProductNumber,
  getProductTitle,
  productLine,
} from './productTexts'
import { depositConfig, getDepositSources, transferDirection } from './sources'

// Titles of states, dates and rates come from the dictionary, so it has to be loaded before the
// first expectation.
beforeAll(loadAllTexts)

/**
 * Has neither `name` nor `systemName`, so its title falls back to the full name of the account
 * type.
 */
const account: AccountRecord = {
  entityType: 'ACCOUNT',
  id: '1',
  number: '40817810512345678901',
  currencyIsoCode: 'RUR',
  status: 'OPEN',
  rest: 1234.5,
  accountType: { fullName: 'Текущий счет' },
}
const card: CardRecord = {
  entityType: 'CARD',
  id: '2',
  name: 'Зарплатная',
  number: '220012******4417',
  currencyIsoCode: 'RUR',
  status: 'active',
  isDebet: true,
  balance: '52310.00',
  cardType: { paymentSystemTypeName: 'МИР', cardTypeName: 'МИР Классик' },
}
const foreignCard: CardRecord = { ...card, id: '3', isForeignBank: true, balance: 0 }
const deposit: DepositRecord = {
  entityType: 'DEPOSIT',
  id: '4',
  name: 'Копилка',
  status: 'OPEN',
  balance: 0,
  interestRate: 7.5,
  closeDate: '2025-03-12',
  endDateWithdrawal: '2025-01-01',
  withDrawal: true,
}
/**
 * The debt of 0 next to an amount of 1000 shows which of the two the balance takes.
 */
const credit: CreditRecord = {
  entityType: 'CREDIT',
  id: '5',
  systemName: 'Автокредит',
  loanAccount: '45505810000000000001',
  contractNumber: 'К-17',
  currencyIsoCode: 'RUR',
  status: 'OVERDUE',
  mainDebtAmount: 0,
  amount: 1000,
  endDate: '2030-02-01',
}

test('a product has the name that the customer gave it, and a card without one that of its payment system', () => {
  // A name equal to `systemName` counts as the bank's own, so the title comes from the payment
  // system.
  const unnamed = { ...card, name: 'МИР', systemName: 'МИР' }
  // The arrow function keeps the index that `map` passes from arriving as `withCurrency`.
  expect([account, card, unnamed, foreignCard, deposit, credit].map(product => getProductTitle(product))).toEqual([
    'Текущий счет',
    'Зарплатная',
    'МИР',
    'Зарплатная',
    'Копилка',
    'Автокредит',
  ])
  expect(getProductTitle(card, true, true)).toBe('Зарплатная ••\u00a04417 (RUR)')
  // The payment system is left out where it is already the title, as for the unnamed card.
  expect([account, card, unnamed].map(productLine)).toEqual(['••\u00a08901', 'МИР ••\u00a04417', '••\u00a04417'])
  expect(getProductTitle(undefined)).toBe('')
})

test('numbers', () => {
  expect(getProductNumber(account)).toBe('40817 810 5 123456 78901')
  expect(getProductNumber(card)).toBe('МИР Классик ••\u00a04417')
  expect(getProductNumber(card, false, true)).toBe('2200 12** **** 4417')
  expect(getProductNumber(credit, true)).toBe('45505810000000000001')
})

test('balances', () => {
  expect(getProductBalance(account)).toBe('1 234,50 ₽')
  // Zero is a known balance and is shown; only a missing one gives an empty text.
  expect(getProductBalance({ ...account, rest: 0 })).toBe('0 ₽')
  expect(getProductBalance({ ...account, rest: undefined })).toBe('')
  expect(getProductBalance(credit)).toBe('0 ₽')
  // `??` falls back to the amount of 1000 only when the debt is missing, not when it is 0 as
  // above.
  expect(getProductBalance({ ...credit, mainDebtAmount: undefined })).toBe('1 000 ₽')
  // "float" keeps the two decimals that a whole amount otherwise loses.
  expect(getProductBalance(card, false, false, 'float')).toBe('52 310,00 ₽')
  expect(getProductBalance(card, true)).toBe('52310.00')
  expect(getProductBalance(foreignCard)).toBe('')
})

test('descriptions', () => {
  expect(getProductDescription(deposit)).toBe('7,5% годовых по 12.03.2025')
  // The withdrawal date appears only without a closing date, which otherwise wins.
  expect(getProductDescription({ ...deposit, closeDate: undefined })).toBe(
    '7,5% годовых, возможно снятие до 01.01.2025',
  )
  expect(getProductDescription(credit)).toBe(' до 01.02.2030')
  expect(getProductDescription(card)).toBe('')
  expect(getFollowPay({ ...credit, followPayAmount: '12000.5', followPayDate: '2025-03-05' })).toBe(
    '12 000,50 ₽ до 05.03.2025',
  )
})

test('a search looks through the name, number, balance and contract', () => {
  // Number and balance are raw here, so the digits have no spaces and the zero has no currency.
  expect(getProductKeyWords(credit)).toBe('Автокредит 45505810000000000001 0 К-17')
})

test('states', () => {
  expect([account, card, foreignCard, credit].map(getStatus)).toEqual(['Открыт', 'Активная', '', 'Просрочен'])
  // OVERDUE is in neither set of working states, hence "inactive" for the credit.
  expect([account, card, foreignCard, credit].map(getStatusClassName)).toEqual([
    'active',
    'active',
    'foreign',
    'inactive',
  ])
  expect(getStatusClassName({ ...card, overDebtAmount: 150 })).toBe('forbidden')
  // The debt is compared as an amount, so the text "0.00" is no debt.
  expect(getStatusClassName({ ...card, overDebtAmount: '0.00' })).toBe('active')
  expect([card, { ...card, isDebet: undefined }, account].map(isCreditCard)).toEqual([false, true, false])
  expect([getProductUrl(card), getItemTypeByEntity('CREDIT'), getItemTypeByEntity('TAX')]).toEqual([
    'cards',
    'credit',
    'unknown',
  ])
})

test('only open products can pay, and a deposit only between its dates', () => {
  const cards = [{ ...card, status: 'ACTIVE' }, foreignCard]
  // The hidden account shares the id "1", so it would show up as a second "1" if it weren't
  // dropped.
  const ids = getDepositSources({ accounts: [account, { ...account, isHidden: true }], cards, deposits: [deposit] })
  expect(ids.map(({ id }) => id)).toEqual(['1', '2', '4'])

  // Only `Date` is faked. The deposit's `endDateWithdrawal` is 2025-01-01, so this day lies before
  // it and the next one, 2025-01-02, after it.
  vi.useFakeTimers({ now: new Date('2024-12-31T12:00:00Z'), toFake: ['Date'] })
  expect(depositConfig.additionFilter(deposit, transferDirection.FROM)).toBe(true)
  expect(depositConfig.additionFilter(deposit, transferDirection.TO)).toBe(false)
  vi.setSystemTime(new Date('2025-01-02T12:00:00Z'))
  expect(depositConfig.additionFilter(deposit, transferDirection.FROM)).toBe(false)
  expect(depositConfig.additionFilter(deposit)).toBe(true)
  vi.useRealTimers()
})

test('a card finds its terms and tariffs', () => {
  const ordered = { ...card, cardProduct: { id: '9', name: 'Классик' }, cardOption: { name: 'Базовая' } }
  const terms = {
    cardProduct: { id: '9', name: 'Классик' },
    currencies: [{ isoCode: 'RUR' }],
    cardTypes: [{ name: 'МИР Классик' }],
    tariffs: [{ cardOption: 'Премиум' }, { cardOption: 'Базовая', name: 'Обслуживание' }],
  }
  // The first entry differs only in its empty currencies, which match no card, so the search goes
  // on to the second.
  expect(getCardTerms(ordered, [{ ...terms, currencies: [] }, terms])).toBe(terms)
  expect(getCardTerms(card, [terms])).toEqual({})
  expect(getCardTariffs(ordered, [terms])).toEqual([{ cardOption: 'Базовая', name: 'Обслуживание' }])
  expect(getCardTariffs({ ...ordered, cardOption: { name: 'Нет' } }, [terms])).toEqual([])
})

test('banks are sorted, and the first of each letter has that letter', () => {
  const banks = [{ name: 'Восток' }, { name: 'Север' }, { name: 'Вега' }]
  // "Восток" follows "Вега" under the same letter and so gets no `catLetter`.
  expect(prepareBanks(banks)).toEqual([
    { name: 'Вега', catLetter: 'В' },
    { name: 'Восток' },
    { name: 'Север', catLetter: 'С' },
  ])
})
