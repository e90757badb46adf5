/*
 * Checks the history of operations against a sandbox bank: paging, filters, late answers, product
 * histories, signing, templates and e-mail. Each test signs in anew, acts through the action
 * objects and then reads the store, often comparing it with the bank's own list from `stored`.
 * `sandbox.faults` delays or fails chosen paths, which sets up the races and failures. `fetch` is
 * wrapped in a spy that still sends, so `sent` can list the addresses that were called.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { signInAtSandbox } from '@test/signedIn'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmSteps } from '@/confirmation/flow/confirmSteps'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData, updateData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { dispatch, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { historyActions } from './historyActions'
import { lastOperationsSelectors } from './lastOperationsSelectors'
import { historyRequests } from './state/historySlice'
import { productHistoryActions } from './state/productHistory'

let sandbox: Sandbox
const operations = () => getState().history.operations
const idsOf = (list: readonly { readonly id?: string }[]) => list.map(({ id }) => id)
/**
 * Looks the list up at each call, so that a status changed in the bank during a test is seen.
 */
const stored = () => sandbox.bank.operations.get('1001') ?? []
/**
 * The popup's text may be one string or a list; both come out as one string.
 */
const alerted = () => [getState().popup.text].flat().join()
/**
 * `fetch` may have been given a `Request` or a plain address.
 */
const sent = () =>
  vi.mocked(fetch).mock.calls.map(([request]) => String(request instanceof Request ? request.url : request))

// Some tests compare the popup's wording, which needs the dictionary.
beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // Comes after the sign-in, so that its requests are not counted. Otherwise `sent()` could not be
  // empty, nor `sent()[0]` be the test's own call.
  vi.stubGlobal('fetch', vi.fn(fetch))
})

test('the history grows page by page; a page that comes too early leaves a gap', async () => {
  await historyActions.fetchOperations()
  // Only rows 0 to 99 are there when the page at 200 arrives. The list becomes 300 long with holes
  // from 100 to 199, which is why `150 in data` is false.
  await historyActions.fetchOperations({ _limit: 100, _offset: 200 })
  const { data } = operations().list
  expect(data).toHaveLength(300)
  expect(150 in data).toBe(false)
  await historyActions.fetchOperations({ _limit: 100, _offset: 100 })
  expect(idsOf(operations().list.data)).toEqual(idsOf(stored().slice(0, 300)))
  // A call without an offset starts the list over: 300 rows give way to the first 100.
  await historyActions.fetchOperations()
  expect(operations().list.data).toHaveLength(100)
})

test('a page is sorted by the day that heads its rows, and keeps its order within a moment', () => {
  // Row b comes first by its `date` of 2 March 2026, although its `docDate` is in 2020, so `date`
  // takes precedence. Rows a and c share a moment and must stay in the order in which they came.
  const list = [
    { id: 'a', date: '2026-03-01T10:00:00' },
    { id: 'b', docDate: '2020-01-01', date: '2026-03-02T10:00:00' },
    { id: 'c', date: '2026-03-01T10:00:00' },
  ] as const
  historyRequests.fetchOperations.success({ list, onTimeout: true })
  expect(idsOf(operations().list.data)).toEqual(['b', 'a', 'c'])
  expect(operations().onTimeout).toBe(true)
  // An answer without a list adds nothing, so the length stays 3 and does not stretch to the
  // offset.
  historyRequests.fetchOperations.success({ offset: 100 })
  expect(operations().list.data).toHaveLength(3)
})

test('a failure keeps what is known, and says so', async () => {
  await historyActions.fetchOperations()
  sandbox.faults.add({ path: '/v1/operations', status: 500 })
  // Asks for 50 rows from the start, which would replace the list on success. The 100 known rows
  // must stay beside the error status.
  await historyActions.fetchOperations({ _limit: 50 })
  expect(operations().list).toMatchObject({ status: fetchStatuses.FETCH_ERROR, data: { length: 100 } })
})

test('of two filters applied quickly the rows of the newer one are shown', async () => {
  // With `times: 1` only the first search is delayed, so the answer for SERVICE comes after the
  // one for PHONE and has to be dropped.
  sandbox.faults.add({ path: '/search', delay: 30, times: 1 })
  const byType = (value: string) =>
    historyActions.fetchOperations({ filter: { column: 'type', op: '=', value } }, false, true)
  await Promise.all([byType('SERVICE'), byType('PHONE')])
  expect(new Set(operations().list.data.map(({ type }) => type))).toEqual(new Set(['PHONE']))
})

test('without the service no request is sent, unless it is forced', async () => {
  updateData(dataIds.USER_SERVICES, {})
  await historyActions.fetchOperations()
  await historyActions.fetchLastOperations()
  await productHistoryActions.fetchOperations(undefined, 'card-4417')
  expect(sent()).toEqual([])
  // The third argument forces the request past the check that has stopped the three calls above.
  await historyActions.fetchOperations(undefined, false, true)
  expect(sent()).toHaveLength(1)
})

test('a menu gets the three newest operations of its kinds', async () => {
  historyActions.fetchForLeftMenu(true)
  // The call above is not awaited, so the test polls the store until the answer is in.
  await vi.waitFor(() => expect(operations().listLast.status).toBe(fetchStatuses.FETCHED))
  expect(operations().listLast.data.map(({ type }) => type)).toEqual(['SERVICE', 'SERVICE', 'SERVICE'])
})

test('an operation opened while another one still loads is the one that is shown', async () => {
  const [first, second, third] = stored().map(({ id }) => id)
  if (!first || !second || !third) throw new Error('The sandbox has no operations')
  await historyActions.fetchOneOperation(second)
  // Holds back the answer for `first`, so that its request is still open when `second` is asked
  // for.
  sandbox.faults.add({ path: first, delay: 30 })
  const late = historyActions.fetchOneOperation(first)
  await historyActions.fetchOneOperation(second)
  // The id and the data are checked together, since a late answer might overwrite just one of
  // them.
  expect(operations().oneOperation).toMatchObject({ id: second, data: { id: second } })

  const alsoLate = historyActions.fetchOneOperation(first)
  // Puts a document in the window without a request while a read of `first` is open. Once both
  // late reads have ended, the third document must still be there.
  historyActions.oneOperationSetData({ id: third })
  await Promise.all([late, alsoLate])
  expect(operations().oneOperation).toMatchObject({ id: third, data: { id: third } })

  // Nothing matches this filter. The read still counts as fetched, with `null` for data, so that
  // an empty answer differs from a failure.
  await historyActions.fetchOneOperationByFilter({ column: 'type', op: '=', value: 'NONE' })
  expect(operations().oneOperation).toMatchObject({ status: fetchStatuses.FETCHED, data: null })
})

test('filters, offsets and searches are set for the histories that they belong to', () => {
  // One offset reaches all three histories, whereas the search text below belongs to the
  // operations alone.
  historyActions.setOffset(30)
  historyActions.applyOperationsFilter()
  historyActions.searchOperations('кофе')
  historyActions.setShouldUpdate()
  const { serviceHistory, brokerageHistory, pageFilter } = getState().history
  expect([serviceHistory.offset, operations().offset, brokerageHistory.offset]).toEqual([30, 30, 30])
  expect(operations()).toMatchObject({ filter: true, shouldUpdate: true })
  expect(pageFilter).toMatchObject({ operations: { search: 'кофе' }, serviceHistory: { search: '' } })

  historyActions.clearFilter()
  historyRequests.fetchLastOperations.request()
  expect(operations()).toMatchObject({ filter: false, shouldUpdate: false })
  expect(getState().history.pageFilter.operations.search).toBe('')
})

test('the histories of two products that are read at the same time are both kept', async () => {
  // The id serves both as the filter's value and as the key under which the history is kept, so
  // two reads side by side do not overwrite each other.
  const read = (id: string) =>
    productHistoryActions.fetchOperations({ filter: { column: 'fromId', op: '=', value: id } }, id)
  await Promise.all([read('card-4417'), read('account-6605')])
  productHistoryActions.searchOperations('чай', 'card-4417')
  const { operations: products, serviceHistory } = getState().productHistory
  expect(products['card-4417']).toMatchObject({ searchText: 'чай', list: { status: fetchStatuses.FETCHED } })
  expect(new Set(products['account-6605']?.list.data.map(({ fromId }) => fromId))).toEqual(new Set(['account-6605']))
  expect(serviceHistory).toEqual({})
})

test('the main page shows the newest operations', async () => {
  await fetchData([dataIds.OPERATIONS])
  const { lastOperations, lastNotDeclinedOperations } = lastOperationsSelectors
  expect(idsOf(lastOperations(getState()).data)).toEqual(idsOf(stored().slice(0, 5)))
  // Two reads of an unchanged state must give the same object, or components that select it would
  // draw again at every change of the store.
  expect(lastOperations(getState())).toBe(lastOperations(getState()))
  // A length of 1 means that two of the three statuses are left out, not `declined` alone.
  updateData(dataIds.OPERATIONS, { list: [{ status: 'declined' }, { status: 'processed' }, { status: 'recalled' }] })
  expect(lastNotDeclinedOperations(getState()).data).toHaveLength(1)
})

test('an operation that waits for a signature is signed once, however often the button is tapped', async () => {
  const waiting = stored().find(({ actions }) => actions?.canSign)
  if (!waiting) throw new Error('Nothing waits for a signature')
  const confirmation = () => getState().confirmation
  // Neither dispatch is awaited, so the second tap falls while the first is still under way. One
  // address ending in `/sign` shows that it sent no request of its own.
  void dispatch(historyActions.startConfirmation(waiting))
  void dispatch(historyActions.startConfirmation(waiting))
  await vi.waitFor(() => expect(confirmation().visible).toBe(true))
  expect(sent().filter(address => address.endsWith('/v1/confirm/doc/sign'))).toHaveLength(1)

  // The token from the bank's answer goes back with the code. Success is run only after the answer
  // names the signed document, and it then marks the history for an update.
  const { response, params } = confirmation()
  confirmSteps.confirmSms({ confirmToken: response?.confirm?.confirmToken, value: '1234' }, params)
  await vi.waitFor(() => expect(confirmation().response?.docId).toBe(waiting.id))
  await confirmSteps.confirmSuccess(confirmation().params, confirmation().response)
  expect(operations().shouldUpdate).toBe(true)
  expect(stored().find(({ id }) => id === waiting.id)?.status).toBe('processed')

  // The bank has already processed this document, so starting once more ends in a popup.
  await dispatch(historyActions.startConfirmation(waiting))
  expect(alerted()).toBe('Операция уже не ждет подтверждения')
})

test('a template is saved, or the customer learns why it is not', async () => {
  const [operation] = stored()
  if (!operation) throw new Error('The sandbox has no operations')
  // An empty name both rejects the promise and shows the reason, so a caller can tell that nothing
  // was saved.
  await expect(historyActions.createTemplate(operation, '')).rejects.toThrow()
  expect(alerted()).toBe('Укажите название шаблона')
  await historyActions.createTemplate(operation, 'В копилку на месяц')
  const kept = () => selectData(dataIds.TEMPLATES)(getState()).map(template => template.name)
  // The stored list of templates may catch up after the save has resolved, hence the wait.
  await vi.waitFor(() => expect(kept()).toContain('В копилку на месяц'))
})

// The id `7/` has to arrive as `7%2F`, since a bare slash would split the path. Withdrawals have a
// path of their own, while a credit goes through the one for operations.
test.each([
  [entityTypes.WITHDRAW, '/v1/withdraws/7%2F/mail'],
  [entityTypes.CREDIT, '/v1/operations/7%2F/mail'],
])('a document of the kind %s is sent by e-mail', async (kind, address) => {
  await historyActions.sendOperationByEmail(kind, '7/', 'anna@example.ru')
  expect(sent()[0]).toMatch(new RegExp(`${address}$`))
})
