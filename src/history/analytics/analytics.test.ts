/*
 * Checks how operations are sorted into categories and summed, and how the reducer treats repeated
 * choices. The statistics tests build small operations, pass them through one helper that fills in
 * the other inputs, and compare the sums by label. They cover purchases, card transfers, Faster
 * Payments and credits for both directions of money. The last test calls the root reducer
 * directly, so the store itself is not changed.
 */
import { expect, test } from 'vitest'
import { rootReducer } from '@/app/rootReducer'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import type { OperationDocument } from '@/documents/operationRecords'
import { type AnalyticsFilters, analyticsActions } from './analyticsSlice'
import { OperationsStatistics } from './OperationsStatistics'

/**
 * Transfers from or to this number count as the customer's own side; any other number is foreign.
 */
const ownCard = { id: 'card', entityType: entityTypes.CARD, number: '2200000000004417' }
const period = { currentYear: 2024, currentMonth: 3 }
const customPeriod = { startPeriod: null, endPeriod: null, empty: true }

/**
 * The code 5411 stands in two categories of spending on purpose, so that one purchase can be found
 * by both.
 */
const categories = [
  { name: 'Продукты', color: 'green', isCost: true, mcc: [{ code: '5411' }] },
  { name: 'Еда', color: 'red', isCost: true, mcc: [{ code: '5411' }, { code: '5812' }] },
  { name: 'Зарплата', color: 'blue', isCost: false, merchant: [{ filter: 'Вектор' }] },
]

/**
 * Ids are the positions in the list, which lets a test expect '0', '1' and so on. The operation is
 * spread last, so it can replace the default date in March 2024, the month of the filter. The
 * given currency is both the only one in the list and the selected one.
 */
function statisticsOf(
  operations: readonly Partial<OperationDocument>[],
  filters: Partial<Pick<AnalyticsFilters, 'isCost'>> = {},
  currency = 'RUR',
) {
  const data = operations.map((operation, id) => ({
    id: String(id),
    date: '2024-03-05T10:00:00' as const,
    ...operation,
  }))
  return new OperationsStatistics({
    analyticsCategorys: categories,
    operations: { list: fetchStatusWrappers.fetched(data), currency: { list: [currency], filter: currency } },
    filters: { isCost: true, period, customPeriod, ...filters },
    accounts: [],
    cards: [ownCard],
    deposits: [],
  })
}

const sums = (statistics: OperationsStatistics) =>
  Object.fromEntries(statistics.prepareData().statistics.map(({ label, value }) => [label, value]))

const purchase = (amountProduct: string, mcc: string) => ({ type: 'EXTERNAL', external: true, amountProduct, mcc })
/**
 * Not marked as external, so it is judged as a transfer by its card numbers and not by a
 * merchant's code.
 */
const toFriend = { type: 'FRIEND', amount: '70', amountProduct: '70' }

test('purchases are sorted by their codes, and may count in several categories', () => {
  const statistics = statisticsOf([
    purchase('10.00', '5411'),
    purchase('10.00', '5411'),
    purchase('10.01', '5411'),
    purchase('5', '0000'),
    { ...purchase('0', '5812'), toSum: 400, merchantName: 'Вектор' },
  ])
  // The three purchases with 5411 make 10 + 10 + 10.01 = 30.01 in both categories, and the unknown
  // code goes to the rest. The last operation has a toSum other than zero, which makes it income,
  // so its code 5812 adds nothing here.
  expect(sums(statistics)).toEqual({ Продукты: 30.01, Еда: 30.01, Прочее: 5 })
  // Categories without operations are left out, so the first entry is the first one with
  // purchases. Its average of 30.01 / 3 is rounded to a whole number.
  expect(statistics.prepareData().statistics[0]).toMatchObject({
    count: 3,
    average: 10,
    max: 10.01,
    ids: ['0', '1', '2'],
  })
  // Adds up the categories, so purchases found by two of them count twice: 30.01 + 30.01 + 5.
  expect(statistics.getSumOperations()).toBe(65.02)
})

// Spending needs an own card as the sender and a foreign one as the receiver, and income the
// reverse. Two own cards or two foreign ones fit neither.
test.each([
  ['to another bank', { ...toFriend, fromNumber: ownCard.number, toNumber: '1' }, 'cost'],
  ['from another bank', { ...toFriend, fromNumber: '1', toNumber: ownCard.number }, 'income'],
  ['between own cards', { ...toFriend, fromNumber: ownCard.number, toNumber: ownCard.number }, undefined],
  ['between others', { ...toFriend, fromNumber: '1', toNumber: '2' }, undefined],
  ['by a plan', { ...toFriend, fromNumber: ownCard.number, toNumber: '1', doPeriodically: true }, 'cost'],
])('a transfer from card to card %s', (_, operation, expected) => {
  const counts = (isCost: boolean) => statisticsOf([operation], { isCost }).prepareData().statistics.length > 0
  expect([counts(true) && 'cost', counts(false) && 'income'].find(Boolean) || undefined).toBe(expected)
})

test('payments of the Faster Payments System count in roubles only, and in one direction', () => {
  // An invoice is normally left out of the internal payments, but a budget transfer is excepted,
  // and fpsPayment makes it spending: 100 + 7 = 107. The incoming 30 appears when income is asked
  // for.
  const operations = [
    { type: 'FPS', amount: '100' },
    { type: 'FPS_INCOMING', amount: '30' },
    { type: 'BUDGET', extDocType: 'TransferRu', fpsPayment: true, isInvoice: true, amount: '7' },
  ]
  expect(sums(statisticsOf(operations))).toEqual({ СБП: 107 })
  expect(sums(statisticsOf(operations, { isCost: false }))).toEqual({ СБП: 30 })
  expect(sums(statisticsOf(operations, {}, 'USD'))).toEqual({})
})

test('a credit that the bank pays out is no income', () => {
  const received = { type: 'EXTERNAL', external: true, toSum: '250000' }
  // The two operations differ in creditId alone, so the sum of one of them shows that the other
  // was dropped.
  const operations = [received, { ...received, creditId: 'credit' }]
  expect(sums(statisticsOf(operations, { isCost: false }))).toEqual({ Прочее: 250_000 })
})

test('a sum of 0 in the product’s currency is none', () => {
  // With an amountProduct of zero the sum is taken from `amount`.
  expect(sums(statisticsOf([{ ...purchase('0', '5812'), amount: '12.50' }]))).toEqual({ Еда: 12.5 })
})

test('only the month of the filter makes its sum', () => {
  // The code '0' belongs to no category, so both purchases fall into the rest. Its value is 5 + 6
  // = 11, of which 5 belongs to March. Without an argument the March part is summed, and with the
  // statistics given the whole value.
  const statistics = statisticsOf([purchase('5', '0'), { ...purchase('6', '0'), date: '2024-02-05T10:00:00' }])
  expect(statistics.getSumOperations()).toBe(5)
  expect(statistics.getSumOperations(statistics.prepareData().statistics)).toBe(11)
})

test('choosing a category again clears it, and choosing the same currency changes nothing', () => {
  // Starts from the present state of the store unless an earlier result is passed, which is how
  // two actions are chained.
  const run = (type: string, data: unknown, analyticsHistory = getState().analyticsHistory) =>
    rootReducer({ ...getState(), analyticsHistory }, { type, data }).analyticsHistory
  const SET_ANALYTICS_CATEGORY_FILTER = analyticsActions.setAnalyticsCategoryFilter.type
  const SET_ANALYTICS_CURRENCY_FILTER = analyticsActions.setAnalyticsCurrencyFilter.type
  const chosen = run(SET_ANALYTICS_CATEGORY_FILTER, 'Еда')
  expect(chosen.filters.filterByCategoryLabel).toBe('Еда')
  expect(run(SET_ANALYTICS_CATEGORY_FILTER, 'Еда', chosen).filters.filterByCategoryLabel).toBeUndefined()

  // Each operation tells its currency in a different field, and both have to be found. The rouble
  // becomes the filter although the dollar comes first.
  const list = [{ fromCurrencyIsoCodeProduct: 'USD' }, { toCurrencyIsoCode: 'RUR' }]
  const read = run('ANALYTICS.FETCH_OPERATIONS_ANALYTICS_SUCCESS', { list })
  expect(read.operations.currency).toEqual({ list: ['USD', 'RUR'], filter: 'RUR' })
  // Compares by reference: an unchanged object keeps selectors that depend on the operations from
  // computing again.
  expect(run(SET_ANALYTICS_CURRENCY_FILTER, 'RUR', read).operations).toBe(read.operations)
})
