/*
 * Checks how filter values become a search request, which periods are accepted and how a period is
 * put into words. The request tests run fetchFilteredOperations with a mock as the sender and
 * compare the object that the mock received. The filter is applied before each test, since the
 * request leaves out the conditions of a filter that isn't. The period tests call the helpers
 * directly, with fixed dates or with days counted back from today.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { SearchRequest } from '@/core/api/searchRequest'
import { entityTypes } from '@/core/data/entityTypes'
import { dateToString } from '@/core/utils/dates'
import { dayjs } from '@/i18n/dates/dayjs'
import { loadAllTexts } from '@/i18n/dictionary'
import { historyActions } from '../historyActions'
import { periodWords } from './filterWords'
import {
  initialFilterValues,
  isPeriodAllowed,
  type OperationsFilterValues,
  offeredPeriods,
  periodUntilToday,
  validateOperationsFilter,
} from './operationsFilter'
import { type FilteredPage, fetchFilteredOperations } from './operationsRequest'

const card = { id: 'card-1', entityType: entityTypes.CARD }
const account = { id: 'account-1', entityType: entityTypes.ACCOUNT }

/**
 * Completes the given values with the initial ones and returns the first request that the mock
 * received, or undefined if it was never called. The history is full unless the caller overrides
 * it, which keeps the filterWithoutExternal condition out of the expected lists.
 */
async function requestOf(values: Partial<OperationsFilterValues>, more: Partial<FilteredPage> = {}) {
  const onFetchOperations = vi.fn(async (_: SearchRequest) => undefined)
  const formValues = { ...initialFilterValues, ...values }
  await fetchFilteredOperations({ valid: true, isFullHistory: true, formValues, onFetchOperations, ...more })
  return onFetchOperations.mock.calls[0]?.[0]
}

const is = (column: string, value: unknown) => ({ column, op: '=', value })
const isnt = (column: string, value: unknown) => ({ column, op: '!=', value })

// The void makes the hook return undefined; Vitest would run a returned function as a cleanup.
beforeEach(() => void historyActions.applyOperationsFilter())

test.each<[name: string, values: Partial<OperationsFilterValues>, conditions: readonly unknown[]]>([
  [
    'a period from the first midnight to the one after it',
    { dateStart: '2024-03-10 00:00:00', dateEnd: '2024-03-20 00:00:00' },
    [
      { column: 'date', op: '>=', value: dayjs('2024-03-10').utc().format('YYYY-MM-DDTHH:mm:ss') },
      { column: 'date', op: '<', value: dayjs('2024-03-21').utc().format('YYYY-MM-DDTHH:mm:ss') },
    ],
  ],
  ['a product alone', { product: ['card-1'] }, [{ or: [is('toId', 'card-1'), is('fromId', 'card-1')] }]],
  [
    'income of all products',
    { operationType: ['plus'] },
    [
      { or: [is('toId', 'account-1'), is('toId', 'card-1')] },
      { and: [isnt('type', 'CREDITPAYMENT'), isnt('type', 'EARLYPAYMENT')] },
    ],
  ],
  ['spending of one', { operationType: ['minus'], product: ['card-1'] }, [{ or: [is('fromId', 'card-1')] }]],
  [
    'types, of which some are no types of the server',
    { type: ['BUDGET', 'FPS_CUSTOM_URL', 'ACCOUNT'] },
    [{ or: [{ and: [is('type', 'BUDGET'), is('fpsPayment', false)] }, is('type', 'FPS_QR'), is('type', 'ACCOUNT')] }],
  ],
  [
    'a choice that stands for two states',
    { status: ['processed,unknown', 'declined'] },
    [{ or: [is('status', 'processed'), is('status', 'unknown'), is('status', 'declined')] }],
  ],
])('%s', async (_, values, conditions) => {
  // With one account and one card, a direction without a product expands to both ids, accounts
  // first. The arrays are compared in order, so the expected conditions must stand as the request
  // builds them.
  expect(await requestOf(values, { accounts: [account], cards: [card] })).toEqual({
    filter: { and: conditions },
    limit: 100,
    offset: 0,
  })
})

test('only an applied filter narrows the list', async () => {
  // Initial values add no condition, and a request without conditions carries its paging in _limit
  // and _offset instead of limit and offset.
  expect(await requestOf({})).toEqual({ _limit: 100, _offset: 0 })
  expect(await requestOf({}, { isFullHistory: false })).toMatchObject({
    filter: { and: [is('filterWithoutExternal', true)] },
  })
  // The unapplied filter drops the product, but autoPayment is read apart from that check and
  // still reaches the request.
  expect(await requestOf({ autoPayment: true, product: ['card-1'] }, { isApplied: () => false })).toEqual({
    _limit: 100,
    _offset: 0,
    predefinedFilters: { showAllAutoPayments: true },
  })
  expect(await requestOf({}, { valid: false })).toBeUndefined()
})

test('a period ends after its start and is no longer than the bank allows', () => {
  const day = (ago: number) => dateToString(dayjs().startOf('day').subtract(ago, 'day'))
  expect(validateOperationsFilter({ dateStart: day(0), dateEnd: day(1) }, {})).toEqual({
    dateEnd: 'history/dateEndValidation',
  })
  expect(validateOperationsFilter({ dateStart: day(0), dateEnd: day(0) }, {})).toEqual({})
  const configs = { operationHistory: { enabled: true, maxPeriod: 31 } }
  expect(offeredPeriods(configs).map(({ id }) => id)).toEqual(['thisWeek', 'thisMonth'])
  expect(isPeriodAllowed(periodUntilToday('thisMonth'), configs)).toBe(true)
  // The limit is compared with the difference between the two days: 31 days back passes with a
  // maxPeriod of 31, and 32 days back fails.
  expect(isPeriodAllowed({ dateStart: day(31), dateEnd: day(0) }, configs)).toBe(true)
  expect(isPeriodAllowed({ dateStart: day(32), dateEnd: day(0) }, configs)).toBe(false)
  // Under a limit, a period with one open end is refused, while no period at all is allowed.
  expect(isPeriodAllowed({ dateStart: day(3) }, configs)).toBe(false)
  expect(isPeriodAllowed({}, configs)).toBe(true)
})

test.each<[shown: string | undefined, start: string | null, end: string | null]>([
  [undefined, null, null],
  ['с 1 по 26 декабря 2024', '2024-12-01', '2024-12-26'],
  ['с 26 ноября 2023 по 3 января 2024', '2023-11-26', '2024-01-03'],
  ['за 5 марта 2024', '2024-03-05', '2024-03-05'],
  ['с 5 марта 2024', '2024-03-05', null],
  ['по 5 марта 2024', null, '2024-03-05'],
])('a period is told as "%s"', async (shown, start, end) => {
  await loadAllTexts()
  const day = (date: string | null) => date && `${date} 00:00:00`
  expect(periodWords({ dateStart: day(start), dateEnd: day(end) })).toBe(shown)
  // These days equal a preset, so its own phrase is used instead of the dates.
  expect(periodWords(periodUntilToday('thisWeek'))).toBe('за неделю')
})
