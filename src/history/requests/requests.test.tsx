/*
 * Checks the requests to the bank against a sandbox server: the search conditions, the page with
 * its filter, the recent requests, the rows and the window. The tests render real components, act
 * through buttons found by their visible names, and read results from the screen or from the
 * store. Each test signs in anew and has the common data loaded first. Delays and failures are
 * made by adding faults to the sandbox before the request that should meet them.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { distrustLists } from '@/confirmation/historyIsStale'
import { dataIds } from '@/core/data/dataIds'
import { entityTypes } from '@/core/data/entityTypes'
import { fetchData } from '@/core/data/fetchData'
import { appActions } from '@/core/session/appSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import type { ServiceOperation } from '@/documents/operationRecords'
import { loadAllTexts } from '@/i18n/dictionary'
import { historyActions } from '../historyActions'
import { RecentServiceHistory } from './RecentServiceHistory'
import { requestRows } from './requestRows'
import { ServiceHistoryPage } from './ServiceHistoryPage'
import { ServiceOperationDetailsWindow } from './ServiceOperationDetailsWindow'
import { ServiceOperationItem } from './ServiceOperationItem'
import { noServiceFilter, serviceConditions } from './serviceFilter'

/**
 * Replaced before each test, so faults are added to the sandbox of the running test.
 */
let sandbox: Sandbox

const listed = () => getState().history.serviceHistory.list
/**
 * Waits for the fetch status and not for rows. It passes at once if an earlier read has already
 * finished, so a test that expects a second read must wait for something else first.
 */
const read = () => vi.waitFor(() => expect(listed().status).toBe(fetchStatuses.FETCHED))
/**
 * Waits for the button to appear, so taps can follow each other without separate waits between
 * them.
 */
const tap = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
const openRequest = (id: string) =>
  historyActions.openOperationModalDetails({ id, entityType: entityTypes.SERVICE_OPERATION })

// Loaded once for the file, since the tests find elements by their Russian texts.
beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  // Products and configs are in the store before a page renders, so names of products and statuses
  // don't depend on a race with the first render.
  await fetchData([dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS, dataIds.CREDITS, dataIds.CONFIGS])
})

test('the kinds are asked for by the names of the server, and credits leave the chosen products out', () => {
  // Builds the expected condition: `is('targetType')('CARD')` is an equality on that column.
  const is = (column: string) => (value: string) => ({ column, op: '=', value })
  // The joined status has to come out as two conditions, one for each state.
  const filter = { ...noServiceFilter, product: ['42'], status: ['processed,unknown'] }
  expect(serviceConditions({ ...filter, targetType: ['CARD'] })).toEqual([
    { or: ['PAYMENT_CARD'].map(is('targetType')) },
    { or: ['processed', 'unknown'].map(is('clientState')) },
    { or: ['42'].map(is('targetId')) },
  ])
  // Searches the whole text of the conditions, so a product condition would be found at any depth.
  expect(JSON.stringify(serviceConditions({ ...filter, targetType: ['CREDIT'] }))).not.toContain('targetId')
})

test('the page begins with three months of the product that its address names', async () => {
  renderPage(<ServiceHistoryPage />, '/serviceHistory?productType=card&productId=card-4417')
  await read()
  // Five rows, all of the named card: the comparison fails on a foreign row as well as on a wrong
  // count.
  expect(listed().data.map(({ targetId }) => targetId)).toEqual(Array(5).fill('card-4417'))
})

test('a credit that the address names is told, and leaves when another kind is chosen', async () => {
  renderPage(<ServiceHistoryPage />, '/serviceHistory?productType=credit&productId=credit-5120')
  await read()
  // A function, so each call reads the summary as it is at that moment.
  const words = () => screen.getByRole('status').textContent
  // `\s` also matches the no-break space before the digits.
  expect(words()).toMatch(/^Потребительский кредит ••\s5120, за 3 месяца$/)
  await tap('Карта')
  expect(words()).toBe('Карта, за 3 месяца')
  // The summary follows the applied filter at once, but the rows need a new answer from the
  // server, hence the wait.
  await vi.waitFor(() => expect(listed().data.map(({ targetType }) => targetType)).toContain('PAYMENT_CARD'))
})

test('two states of one name are one choice, which finds both', async () => {
  renderPage(<ServiceHistoryPage />)
  await tap('Фильтр')
  await tap('Исполнено')
  await tap('Применить')
  await vi.waitFor(() => expect(screen.getByRole('status').textContent).toBe('Исполнено, за 3 месяца'))
  // Waits for the list itself, because the summary changes before the answer arrives.
  await vi.waitFor(() => expect(listed().data.length).toBeGreaterThan(10))
})

test('a filter that is cleared while the list is being read is sent, and its answer stays', async () => {
  // Holds back each search by 150 ms, so the filter is cleared while the first one is still on its
  // way.
  sandbox.faults.add({ path: 'serviceOperations/search', delay: 150 })
  renderPage(<ServiceHistoryPage />)
  await tap('Фильтр')
  await tap('Очистить')
  // Longer than the delay of 150 ms, so the answer to the first search has had time to arrive and
  // could have replaced the newer one.
  await new Promise(resolve => setTimeout(resolve, 250))
  await read()
  // Clearing also drops the three months, so a list this long shows that the answer to the cleared
  // filter stayed.
  expect(listed().data.length).toBeGreaterThanOrEqual(100)
})

test('the recent requests are read although another list is on its way, and only those of the kind show', async () => {
  // With `times: 1` the delay is spent on the first request, and the one from the component isn't
  // held back.
  sandbox.faults.add({ path: 'serviceOperations', delay: 100, times: 1 })
  const other = historyActions.fetchServiceHistory({ _limit: 100 })
  renderPage(<RecentServiceHistory targetType="ACCOUNT" />)
  // The assertions come after the slow answer, which is when it could overwrite the list.
  await other
  await screen.findByText('История заявок')
  // The store holds the 6 requests read for the component, while only one is of the asked kind.
  // `getByRole` below throws if there is more than one row.
  expect(listed().data).toHaveLength(6)
  expect(screen.getByRole('listitem').textContent).toContain('«Накопительный счет»')
})

test('after an unknown outcome the recent requests are read again, and once more when the warning is closed', async () => {
  renderPage(<RecentServiceHistory targetType="ACCOUNT" />)
  await screen.findByText(/Накопительный счет/)
  // Set after the first rows are on the screen, so the initial read isn't counted. The spy still
  // calls the real action.
  const search = vi.spyOn(historyActions, 'fetchServiceHistory')
  let closeWarning = () => {}
  // The body given to a promise runs at once, so `closeWarning` already holds the resolver when
  // the warning is handed on.
  const warning = new Promise<void>(resolve => {
    closeWarning = resolve
  })
  distrustLists(warning)
  await vi.waitFor(() => expect(search).toHaveBeenCalledTimes(1))
  // The old rows stay visible while the list is being read again.
  expect(screen.getByText(/Накопительный счет/)).toBeDefined()
  // Lets the first repeated read finish before the warning closes, so the second call is a read of
  // its own.
  await read()
  closeWarning()
  await vi.waitFor(() => expect(search).toHaveBeenCalledTimes(2))
})

test('recent requests that can’t be read are told as a failure, and can be tried again', async () => {
  // Fails once only, so the tap on the reload button meets a working server.
  sandbox.faults.add({ path: 'serviceOperations', status: 500, times: 1 })
  renderPage(<RecentServiceHistory targetType="ACCOUNT" />)
  await tap('Обновить')
  await screen.findByText(/Накопительный счет/)
})

// Each case pairs the fields of a request with the title it must get. The second has a target id
// and number but no product name, and nothing may follow the type. The last has a target too, and
// its title must hold no digit at all.
test.each<[Partial<ServiceOperation>, RegExp]>([
  [{ docType: 'openDepositService', targetProductType: 'Копилка' }, /вклада «Копилка»$/],
  [{ docType: 'openDepositService', targetId: 'card', targetNumber: '1' }, /вклада$/],
  [{ docType: 'creditContractConfirmation', contractNumber: '12/345' }, /\S {2}№\u00a012\/345$/],
  [{ docType: 'fpsLinkService', targetId: 'account' }, /Текущий ••\u00a06605$/],
  [{ docType: 'fpsMe2MePullApplication', targetId: 'account', targetNumber: '6605' }, /^\D+$/],
])('a row names its target: %j', (fields, title) => {
  // The masked title keeps the last four digits of this number, 6605.
  const account = { id: 'account', entityType: entityTypes.ACCOUNT, number: '40817810000000006605' }
  const products = { account: { ...account, accountType: { fullName: 'Текущий' } } }
  renderPage(<ServiceOperationItem item={{ docId: '1', ...fields }} products={products} />)
  expect(document.querySelector('.ryx-row__title')?.textContent).toMatch(title)
})

test('the link to the product opens the product, the rest of the row the request', async () => {
  // The record is keyed by product id, so the key `card` has to equal the `targetId` of the
  // request.
  const products = { card: { id: 'card', entityType: entityTypes.CARD, name: 'Зарплатная' } }
  renderPage(
    <ServiceOperationItem item={{ docId: '7', docType: 'blockCardService', targetId: 'card' }} products={products} />,
  )
  // `fireEvent.click` returns true unless the default action was prevented, so each entry is what
  // the modal holds right after that click. The buttons are taken in document order, the request
  // before the product.
  const opened = screen.getAllByRole('button').map(button => fireEvent.click(button) && getState().modal.data)
  expect(opened).toMatchObject([
    { id: '7', product: 'SERVICE_OPERATION' },
    { id: 'card', product: 'CARD' },
  ])
})

test('the window shows nothing of another request, tells a failure, and mails on wide pages too', async () => {
  // Leaves another request in the store, so there is something that could wrongly show through.
  await historyActions.fetchOneServiceOperation('700000')
  // The fault is spent on the first read of the window, and the reload then succeeds.
  sandbox.faults.add({ path: '699999', status: 500, times: 1 })
  openRequest('699999')
  renderPage(<ServiceOperationDetailsWindow />)
  // Checked straight after the render, while the opened request has no data yet.
  expect(document.body.textContent).not.toContain('Об остатке')
  await screen.findByText('Произошла ошибка')
  await tap('Обновить')
  await screen.findByText('Ежемесячный отчет по карте')
  expect(screen.getByRole('link', { name: 'Распечатать' }).getAttribute('href')).toContain('serviceOperations/699999?')

  // The e-mail link is reached here through the strip of the wide layout.
  await tap('Отправить на e-mail')
  await screen.findByRole('button', { name: 'Отправить' })
})

test('a phone mails a request, and has its buttons back afterwards', async () => {
  // Keeps the log quiet and counts the calls, and the single call expected at the end stands for
  // the mail being sent.
  const mail = vi.spyOn(console, 'log').mockImplementation(() => {})
  const { app } = getState()
  // Spreads the current state so that only `mobile` changes.
  appActions.setDeviceInfo({ ...app, mobile: true })
  // Restores the device even if the test fails, so later tests get the wide layout again.
  onTestFinished(() => void appActions.setDeviceInfo(app))
  await fetchData([dataIds.USER])
  openRequest('700000')
  renderPage(<ServiceOperationDetailsWindow />)
  await tap('Отправить на e-mail')
  // The actions are gone while the e-mail page is open. `queryByRole` gives null here, where
  // `getByRole` would throw.
  expect(screen.queryByRole('button', { name: 'Версия для печати' })).toBeNull()
  await tap('Отправить')
  // The buttons return because the page goes back to the details, and the effect in LoadedRequest
  // then closes the menu.
  await screen.findByRole('button', { name: 'Версия для печати' })
  expect(mail).toHaveBeenCalledOnce()
})

// A deposit request gains its link with the state "processed", while the other two types have none
// even in that state.
test.each([
  ['openDepositService', 'inprogress', false],
  ['openDepositService', 'processed', true],
  ['fpsLinkService', 'processed', false],
  ['visaAliasManagementService', 'processed', false],
])('a request %s that is %s has a print link: %s', async (docType, clientState, hasLink) => {
  // Answers with a bare request, so nothing but its type and state can affect the link.
  sandbox.faults.add({
    path: 'serviceOperations/1',
    status: 200,
    body: JSON.stringify({ id: '1', docType, clientState }),
  })
  openRequest('1')
  renderPage(<ServiceOperationDetailsWindow />)
  // Waits for the details first. Without this the cases that expect no link would pass before
  // anything had loaded.
  await screen.findByText('Детальная информация')
  expect(screen.queryByRole('link', { name: 'Распечатать' }) !== null).toBe(hasLink)
})

test('a credit request hides the bank’s own fields and formats those that came as texts', () => {
  // One field for each outcome: the city is hidden, the code becomes "770-001", and the income
  // becomes a sum with kopecks and a currency sign.
  const requisites = [
    { extId: 'officeCity', name: 'Город', value: 'Тарвик' },
    { extId: 'unit', name: 'Код подразделения', value: '770001' },
    { extId: 'income', name: 'Размер ежемесячного дохода', value: '155000' },
  ].map(field => ({ ...field, type: 'STRING' }))
  // The note stands on the request itself and not among the requisites, so this covers the second
  // way in which a row is hidden.
  const request = { docType: 'openCreditService', noteFromBank: 'Одобрено', requisiteGroups: [{ requisites }] }
  // Different kinds of space are made plain ones, so the expected texts can be typed as usual.
  const values = requestRows(request, undefined).map(({ value }) => String(value).replace(/\s/g, ' '))
  expect(values).toEqual(expect.arrayContaining(['770-001', '155 000,00 ₽']))
  // Joins the values into one text, so a hidden value would be found even as part of a longer one.
  expect(values.join()).not.toMatch(/Тарвик|Одобрено/)
})
