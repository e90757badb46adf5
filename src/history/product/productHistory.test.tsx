/*
 * Checks the lists of a product's operations and requests against the simulated bank: what is
 * asked for, when, and what is then shown. Each test starts with a fresh sign-in and a wide
 * screen, while a wrapper around `fetch` records the body of each search request. The tests count
 * these bodies to prove that a step did or did not reach the bank, and read the store or the page
 * for the outcome. Most steps go through the real buttons of the filter.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { book } from '@sandbox/history/ledger'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { cleanup, fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData, updateData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { dayjs } from '@/i18n/dates/dayjs'
import { getDateApi } from '@/i18n/dates/forServer'
import { loadAllTexts } from '@/i18n/dictionary'
import { recordStep } from '@/platform/browserSteps'
import { ProductServiceHistory } from './ProductServiceHistory'
import { ProductTransactions } from './ProductTransactions'

const id = 'card-4417'
let sandbox: Sandbox
/**
 * The bodies of the search requests in the order they were sent; `searches[0]` is the first one of
 * the current test.
 */
let searches: string[]

const setNarrow = (mobile: boolean) => appActions.setDeviceInfo({ ...getState().app, mobile })
const showCard = () => renderPage(<ProductTransactions productId={id} productType={entityTypes.CARD} />)
const list = (productId = id) => getState().productHistory.operations[productId]?.list
/**
 * Waits until exactly this many searches have been sent and the list is read. Both are compared
 * together, because the status alone could still be that of the previous request.
 */
const read = (requests: number, productId = id) =>
  vi.waitFor(() => expect([searches.length, list(productId)?.status]).toEqual([requests, fetchStatuses.FETCHED]))
const tap = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }))

/**
 * Opens the filter, picks one option and applies it, which leads to one new search.
 */
const choose = async (name: string) => {
  await tap('Фильтр')
  await tap(name)
  await tap('Применить')
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.ACCOUNTS, dataIds.CARDS, dataIds.CONFIGS])
  // The screen width is kept in the store, so a test that narrows it must not pass that on to the
  // next one.
  setNarrow(false)
  searches = []
  // Taken after the sign-in, so that the wrapper hands each request on to the `fetch` in use by
  // then.
  const online = fetch
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => {
    if (address.endsWith('/search')) searches.push(String(init.body))
    return online(address, init)
  })
})

test('a credit is asked for by its own column', async () => {
  renderPage(<ProductTransactions productId="credit-5120" productType={entityTypes.CREDIT} />)
  await read(1, 'credit-5120')
  expect(list('credit-5120')?.data.map(({ type }) => type)).toEqual(['CREDITPAYMENT'])
  // Neither of the columns by which an operation names its two sides may appear in the request for
  // a credit.
  expect(searches[0]).not.toMatch(/toId|fromId/)
})

test('an account’s history has what its cards pay, as its own money', async () => {
  const { bank } = sandbox
  const [anna] = bank.customers.filter(({ login }) => login === 'anna')
  // The payment leaves from a card, not from the account, so it shows up only if the account's
  // history includes its cards.
  if (anna) book(bank, anna, { type: 'ACCOUNT', fromId: 'card-3305', toId: 'deposit-1520', amount: '777.00' })
  renderPage(<ProductTransactions productId="account-6605" productType={entityTypes.ACCOUNT} />)
  await read(1, 'account-6605')
  // Only non-digits may stand between the card number and the sum, which ties both to one row. The
  // minus proves that the payment counts as the account's own money going out.
  expect(document.body.textContent).toMatch(/3305\D*−777,00/)
})

test('a bank that wants no lists gets none, nor the words at their end', async () => {
  const configs = sandbox.bank.configs
  const show = async (recordsCount: number) => {
    updateData(dataIds.CONFIGS, { ...configs, operationsHistoryInfo: { recordsCount } })
    showCard()
    await vi.waitFor(() => expect(list()?.status).toBe(fetchStatuses.FETCHED))
  }
  // Finding the button with ten records per page proves its name right; otherwise its absence with
  // 0 would prove nothing.
  await show(10)
  const end = { name: 'Изменить период' }
  await screen.findByRole('button', end)
  cleanup()
  await show(0)
  expect(screen.queryByRole('button', end)).toBeNull()
})

test('a period is asked for at once, the last known page asks for more, and the search asks for nothing', async () => {
  showCard()
  await read(1)
  await choose('За год')
  await read(2)
  expect(list()?.data).toHaveLength(100)
  // The 100 rows read so far fill ten pages of ten. Opening the tenth, the last known one,
  // triggers the third search, which brings the list to 200 rows.
  await tap(/10$/)
  await read(3)
  expect(list()?.data).toHaveLength(200)

  // Case and word order differ from 'Hotel Aurora' on purpose, as the search has to ignore both.
  fireEvent.change(screen.getByRole('textbox', { name: /Поиск/ }), { target: { value: 'AURORA hotel' } })
  // The search leads back to the first page, since the tenth may not exist among the rows found.
  await vi.waitFor(() => expect(getState().productHistory.operations[id]?.offset).toBe(0))
  const titles = [...document.querySelectorAll('.ryx-row__title')].map(title => title.textContent)
  // The count is still 3, so the search was done on the rows already read.
  expect([new Set(titles), searches.length]).toEqual([new Set(['Hotel Aurora']), 3])

  cleanup()
  showCard()
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: /Поиск/ }).value).toBe('')
})

test('a direction is chosen, and a period that can’t be asked for is told at its field', async () => {
  setNarrow(true)
  showCard()
  await read(1)
  await choose('Пополнение')
  await read(2)
  expect(list()?.data.every(({ toId }) => toId === id)).toBe(true)
  expect(screen.getByRole('status').textContent).toBe('Пополнение, за месяц')

  await tap('Фильтр')
  // Writes the date into the form's state directly, without the date field. The form bears the
  // name under which the filter was declared.
  const change = (value: string) => formActions.change({ form: 'ProductTransactions', field: 'dateStart', value })
  // A start in 2001 makes the period longer than 366 days; the one in 2999 lies after its end.
  change('2001-01-01 00:00:00')
  await screen.findByText('Задайте период не более 366 дней.')
  change('2999-01-01 00:00:00')
  await screen.findByText('Пожалуйста, введите дату после даты начала')
  await tap('Применить')
  // Still the two searches from before: applying a period with an error sends nothing.
  expect(searches).toHaveLength(2)
})

test('the filter begins anew, except after a step back; a usual period is always that of today', async () => {
  // The step is recorded before the list is mounted again, because it decides whether the filter
  // is restored ('POP') or begins anew ('PUSH').
  const reopen = (action: 'PUSH' | 'POP') => {
    cleanup()
    recordStep(action)
    showCard()
  }
  showCard()
  await read(1)
  await choose('Пополнение')
  await read(2)
  const tomorrow = dayjs().add(1, 'day')
  // Only `Date` is replaced. The timers stay real, so the waits of the test go on working.
  vi.useFakeTimers({ now: tomorrow.toDate(), toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  reopen('POP')
  await read(3)
  expect(screen.getByRole('status').textContent).toBe('Пополнение, за месяц')
  // The restored period is counted from the new day. If the test runs on 5 March, the clock says 6
  // March and the request must name the start of 7 March, so that the whole of the 6th is
  // included.
  expect(searches[2]).toContain(getDateApi(tomorrow.startOf('day').add(1, 'day')))
  reopen('PUSH')
  await read(4)
  expect(screen.getByRole('status').textContent).toBe('За месяц')
})

test('a failure shows no rows of the period before, and one tap undoes the filter', async () => {
  showCard()
  await read(1)
  // Added after the first read and valid once, so just the search for the week fails.
  sandbox.faults.add({ path: 'operations/search', status: 500, times: 1 })
  await choose('Неделя')
  await screen.findByRole('button', { name: 'Обновить' })
  expect(screen.queryAllByRole('listitem')).toEqual([])
  await tap('Сбросить фильтр')
  await read(3)
  // Equal bodies prove that the reset restores the first request in full, not only the words of
  // the filter.
  expect(searches[2]).toBe(searches[0])
})

test('a customer without the history of operations waits for no list', async () => {
  sandbox.faults.add({ path: 'services', status: 200, body: '{}' })
  // Forced, so that the empty reply replaces the services that may already be in the store.
  await fetchData([{ id: dataIds.USER_SERVICES, forced: true }])
  expect(showCard().container.innerHTML).toBe('')
})

test('the requests of a product are listed without a period, and numbered through the pages', async () => {
  renderPage(<ProductServiceHistory id={id} />)
  // The button of the second page is the one whose name ends in 2.
  await tap(/2$/)
  expect(searches[0]).not.toContain('docDate')
  // With ten requests to a page, the second page begins at number 11 and not at 1 again.
  await vi.waitFor(() => expect(document.querySelector('.ryx-request')?.textContent).toMatch(/^11\. /))
})
