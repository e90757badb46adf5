/*
 * Checks the rules of a transfer between own products against the real store: which pairs are
 * allowed, what each picker offers, how the sums are converted and how the page starts from an
 * address, a template or another screen. The tests fill the product lists and the form through the
 * same actions that the page uses, then read selectors or the finished document. The lists of
 * accounts, cards and deposits and the form are set anew before each test, while other data stays
 * until a test changes it.
 */
import { plugTestPorts } from '@test/ports'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { startOf } from '@/payments/page/fillPayment'
import { paymentPageTypes } from '@/payments/paymentPages'
import { paymentMyself } from './paymentMyself'
import { paymentMyselfSelectors } from './paymentMyselfSelectors'
import { paymentMyselfActions, paymentMyselfForm } from './paymentMyselfSlice'
import { fromAddress } from './paymentMyselfStart'
import { findOwnProduct } from './paymentMyselfSums'
import { pickSource, pickTarget } from './pickProduct'

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

/**
 * `both` permits transfers within one currency, and `converts` those between two. `account` grants
 * all four unless `more` replaces `actions`.
 */
const both = { canAccountTransferFrom: true, canAccountTransferTo: true }
const converts = { canAccountTransferConvFrom: true, canAccountTransferConvTo: true }
const account = (id: string, more = {}) => ({ id, currencyIsoCode: 'RUR', actions: { ...both, ...converts }, ...more })

/**
 * Its `cards` name `attached`, so neither of the two may pay the other.
 */
const current = account('current', { rest: '1000.00', cards: [{ id: 'attached' }] })
const dollars = account('dollars', { rest: '100.00', currencyIsoCode: 'USD' })
/**
 * Holds roubles but may only convert, so it suits `dollars` and not another rouble product.
 */
const onlyConverts = account('onlyConverts', { actions: converts })
const card = account('card', { balance: '500.00' })
const attached = account('attached', { paymentRequisites: { account: '1' } })
const creditCard = account('creditCard', { isDebet: false, minPayAmount: 1500 })

// `card` is listed twice to show that the pickers offer it once. `closed` has no rights at all and
// so can't take part on either side.
beforeEach(() => {
  updateData(dataIds.ACCOUNTS, { list: [current, dollars, onlyConverts] })
  updateData(dataIds.CARDS, { list: [card, attached, creditCard, card] })
  updateData(dataIds.DEPOSITS, { list: [account('closed', { actions: {} })] })
  paymentMyselfActions.clearData()
})

const choose = (form: object) => paymentMyselfActions.setData({ form: { ...form } })
const usdRate = { baseIso: 'USD', iso: 'RUR', rateBuy: 92.4, rateSell: 95.1 }
const ids = (products: readonly { readonly id: string }[]) => products.map(({ id }) => id)

// An empty side and an id that no product has are both treated as not chosen, so they give no
// message. `onlyConverts` to `dollars` passes the rule for pairs and fails only because no rate
// has been loaded.
test.each([
  ['current', 'card', ''],
  ['current', 'current', 'Источник списания должен отличаться от получателя перевода.'],
  ['attached', 'current', 'Невозможно совершить перевод с привязанной карты на счет.'],
  ['current', 'attached', 'Невозможно совершить перевод со счета на привязанную карту.'],
  [
    'onlyConverts',
    'card',
    'Некорректно заполнен источник или получатель перевода. Невозможно совершить данный перевод.',
  ],
  ['onlyConverts', 'dollars', 'Курс для данных валют не установлен банком.'],
  ['', 'card', ''],
  ['gone', 'card', ''],
])('from "%s" to "%s": "%s"', (from, to, message) => {
  choose({ from, to, amount: '1' })
  expect(paymentMyselfSelectors.error(getState())).toBe(message)
})

// The target itself and `closed` are left out. `onlyConverts` and `attached` are offered but
// marked: the first can't pay within one currency, and the second is a card of the target account.
test('each side offers what suits the other, once, and marks what doesn’t', () => {
  choose({ from: '', to: 'current' })
  const sources = paymentMyselfSelectors.sources(getState())
  expect(ids(sources)).toEqual(['dollars', 'onlyConverts', 'card', 'attached', 'creditCard'])
  expect(ids(sources.filter(({ valid }) => !valid))).toEqual(['onlyConverts', 'attached'])

  choose({ from: 'attached', to: 'current' })
  expect(ids(paymentMyselfSelectors.sources(getState()))).toContain('attached')

  // With two products left, the target is listed among the sources as well. It is marked as not
  // valid, since the chosen source no longer exists and there is nothing to change places with.
  updateData(dataIds.ACCOUNTS, { list: [current] })
  updateData(dataIds.CARDS, { list: [card] })
  expect(paymentMyselfSelectors.sources(getState()).map(({ id, valid }) => [id, valid])).toEqual([
    ['current', false],
    ['card', true],
  ])
})

test('two products can change places, and one alone needs a second', () => {
  updateData(dataIds.DEPOSITS, { list: [] })
  updateData(dataIds.ACCOUNTS, { list: [current] })
  updateData(dataIds.CARDS, { list: [card] })
  // Here both are valid, because picking the target as the source swaps the two.
  choose({ from: 'current', to: 'card' })
  expect(paymentMyselfSelectors.sources(getState()).map(({ valid }) => valid)).toEqual([true, true])
  expect(ids(paymentMyself.getSources(getState()))).toEqual(['current'])
  // The form already has the new source when `pickSource` runs, so the former one has to be handed
  // over for the swap.
  paymentMyselfForm.change('from', 'card')
  pickSource('card', findOwnProduct(getState(), 'current'))
  expect(paymentMyselfForm.values(getState())).toMatchObject({ from: 'card', to: 'current' })

  // Two products are enough, one lacks a `second`, and none lacks even a `source`.
  const needed = () => paymentMyself.getNeeded?.(getState())
  expect(needed()).toBeUndefined()
  updateData(dataIds.ACCOUNTS, { list: [] })
  expect(needed()).toBe('second')
  updateData(dataIds.CARDS, { list: [] })
  expect(needed()).toBe('source')
})

// `attached` and `sister` have the same account number in `paymentRequisites`, so with one as the
// source the other isn't offered as a target.
test('cards of one account can’t be source and target together', () => {
  updateData(dataIds.CARDS, { list: [card, attached, { ...attached, id: 'sister' }] })
  choose({ from: 'sister', to: '' })
  expect(ids(paymentMyselfSelectors.targets(getState()))).toEqual(['current', 'dollars', 'onlyConverts', 'card'])
})

test('a single product isn’t offered on both sides', () => {
  updateData(dataIds.ACCOUNTS, { list: [] })
  updateData(dataIds.CARDS, { list: [card] })
  choose({ from: 'card', to: '' })
  expect(ids(paymentMyselfSelectors.targets(getState()))).toEqual([])
})

/**
 * Reads the store at each call, so it shows the effect of the action just before it.
 */
const documentNow = () => paymentMyself.getPaymentData(paymentMyselfForm.values(getState()), getState())

test('the document has both sums, computed from the one that was entered', () => {
  choose({ from: 'dollars', to: 'card', amount: '10.01', amountCurrency: 'USD' })
  expect(documentNow()).toBeUndefined()
  // A rate for another pair of currencies is no help, and the document stays undefined.
  paymentMyselfActions.fetchRate.success({ list: [{ ...usdRate, baseIso: 'EUR' }] })
  expect(documentNow()).toBeUndefined()
  paymentMyselfActions.fetchRate.success({ list: [usdRate] })
  // 10.01 dollars at the buying rate of 92.4 make 924.924, rounded to 924.92.
  const document = { from: 'dollars', to: 'card', amountFrom: '10.01', amountTo: '924.92', currencyIsoCode: 'USD' }
  expect(documentNow()).toEqual(document)
  // The same 10.01 now means roubles, so the other sum is worked out backwards: 10.01 / 92.4 is
  // about 0.108, rounded to 0.11 dollars.
  paymentMyselfActions.setAmountCurrency('RUR')
  expect(documentNow()).toEqual({ ...document, amountFrom: '0.11', amountTo: '10.01', currencyIsoCode: 'RUR' })
})

test('a transfer that is sent before the rate has arrived waits for it', async () => {
  choose({ from: 'dollars', to: 'card', amount: '10', amountCurrency: 'USD' })
  // The store has no rate yet, so `mayPay` has to fetch it and store it before it resolves;
  // otherwise the document would be undefined.
  vi.spyOn(apiClient, 'get').mockResolvedValue({ list: [usdRate] })
  expect(await paymentMyself.mayPay?.(paymentMyselfForm.values(getState()))).toBe(true)
  expect(documentNow()).toMatchObject({ amountTo: '924.00' })
})

/**
 * What is due is the payment plus the penalty: 14380.10 + 0.20 = 14380.30.
 */
const credit = {
  id: 'credit',
  followPayAmount: '14380.10',
  penaltySum: '0.20',
  repaymentAccountId: 'current',
  contractNumber: 'КП-1',
  contractDate: '2024-03-05',
}
const planned = { type: paymentPageTypes.PLANNED_REPAYMENT, address: { creditId: 'credit' } }

test('a planned repayment fills the account of the credit with what is due, in its currency', () => {
  updateData(dataIds.CREDITS, { list: [credit] })
  paymentMyselfActions.setData(fromAddress(planned, getState()))
  expect(paymentMyselfForm.values(getState())).toMatchObject({
    to: 'current',
    amount: '14380.30',
    amountCurrency: 'RUR',
    description: 'Перечисление средств для погашения по кредитному договору № КП-1 от 05.03.2024',
  })
  paymentMyselfActions.setSource('card')
  expect(documentNow()).toMatchObject({ repaymentCredit: 'credit', amountFrom: '14380.30' })

  // With nothing due, neither the account nor the amount is filled in, but the credit is still
  // remembered.
  updateData(dataIds.CREDITS, { list: [{ ...credit, followPayAmount: 0, penaltySum: 0 }] })
  choose({})
  paymentMyselfActions.setData(fromAddress(planned, getState()))
  expect(paymentMyselfForm.values(getState())).toMatchObject({ creditId: 'credit', to: '', amount: '' })
})

// `current` is the `repaymentAccountId` of the credit and so is found although hidden; `dollars`
// is not.
test('of the hidden accounts only the one from which a credit is repaid takes part', () => {
  updateData(dataIds.ACCOUNTS, { list: [current, dollars].map(one => ({ ...one, isHidden: true })) })
  updateData(dataIds.CREDITS, { list: [credit] })
  expect(['current', 'dollars'].map(id => findOwnProduct(getState(), id)?.id)).toEqual(['current', undefined])
})

// With the setting on, the card's least payment of 1500 wins over the 7 in the address. Without it
// the 7 stays.
test('a transfer to a credit card begins with the least sum that it asks for', () => {
  const start = { type: paymentPageTypes.SUBSTITUTION, address: { to: 'creditCard', amount: '7' } }
  updateData(dataIds.CONFIGS, { accountTransfer: { fillingAmountWhenReplenishingCreditCard: true } })
  expect(fromAddress(start, getState()).form).toMatchObject({ to: 'creditCard', amount: 1500, amountCurrency: 'RUR' })
  updateData(dataIds.CONFIGS, {})
  expect(fromAddress(start, getState()).form).toMatchObject({ to: 'creditCard', amount: '7' })
})

test('the least sum of a credit card leaves with it, and never replaces what the customer has typed', () => {
  // The form has to hold the new target before `pickTarget` runs, as it does after a pick on the
  // page.
  const pick = (to: string) => {
    paymentMyselfForm.change('to', to)
    pickTarget(to)
    return paymentMyselfForm.values(getState()).amount
  }
  updateData(dataIds.CONFIGS, { accountTransfer: { fillingAmountWhenReplenishingCreditCard: true } })
  choose({ from: 'current' })
  // The picks run from left to right, each starting from the state that the one before has left.
  // The filled-in 1500 goes away with the credit card and comes back with it.
  expect([pick('creditCard'), pick('card'), pick('creditCard')]).toEqual(['1500', '', '1500'])
  // Once the customer has typed 70, neither leaving the credit card nor picking it again touches
  // the amount.
  paymentMyselfForm.change('amount', '70')
  expect([pick('card'), pick('creditCard')]).toEqual(['70', '70'])
  // The settings aren't reset before each test, so they are emptied here for the tests that
  // follow.
  updateData(dataIds.CONFIGS, {})
})

// `closed` has no rights, so the source comes out empty, while `dollars` and the sum are kept.
test('a template keeps what can still take part', () => {
  const model = { from: 'closed', to: 'dollars', amount: '5', currencyIsoCode: 'USD' }
  expect(paymentMyself.fromTemplate({ name: 'Отпуск', model }, getState()).form).toEqual({
    templateName: 'Отпуск',
    from: '',
    to: 'dollars',
    amount: '5',
    amountCurrency: 'USD',
  })
})

// `startOf` turns the ids given by the surrounding screen into a start that `fromAddress` reads
// like an address.
test('inside another screen the page takes its target and the currency from there', () => {
  const start = startOf(paymentMyself, '', { sourceId: 'current', targetId: 'dollars', amountCurrency: 'USD' })
  expect(fromAddress(start, getState()).form).toMatchObject({ from: 'current', to: 'dollars', amountCurrency: 'USD' })
})
