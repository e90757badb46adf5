/*
 * Drives the statement pages through their routes against a sandbox bank, from choosing a product
 * and period to viewing, mailing and sharing the result. The setup signs in and loads the settings
 * and product lists before a page opens, and the cleanup undoes spies, time zone and clock. Tests
 * act through visible buttons and texts, and read the store where the screen can't tell two
 * replies apart. Those that need a fault or a changed product prepare the sandbox before the step
 * that meets it.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { book } from '@sandbox/history/ledger'
import { changeProduct } from '@sandbox/products/productChanges'
import { customerAt } from '@test/atSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { dayjs } from '@/i18n/dates/dayjs'
import { loadAllTexts } from '@/i18n/dictionary'
import { RoutedPage } from '@/navigation/RoutedPage'
import { popupService } from '@/platform/dialogs/popupService'
import { routerHistory } from '@/platform/routerHistory'
import { ProductStatementPage } from './ProductStatementPage'
import { StatementViewPage } from './StatementViewPage'
import { periodErrors } from './statementPeriod'
import { TransactionsPage } from './TransactionsPage'

let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  // In the bank's own zone the customer's today equals the bank's. The tests of single days
  // override this.
  vi.stubEnv('TZ', 'Europe/Moscow')
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.ACCOUNTS, dataIds.CARDS, dataIds.DEPOSITS])
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
  vi.useRealTimers()
})

/**
 * The address must be in the history before rendering, since the routes below pick the page by it.
 */
function open(address: string) {
  routerHistory.push(address)
  renderRouted(
    <RoutedPage
      pages={[
        { path: 'transactions/:product/:productId', element: <TransactionsPage /> },
        { path: 'transactions', element: <ProductStatementPage /> },
        { path: 'transactions/:cardId', element: <ProductStatementPage /> },
        { path: 'transactions-view/:product/:productId', element: <StatementViewPage /> },
      ]}
    />,
  )
}

const button = (name: string | RegExp) => screen.findByRole<HTMLButtonElement>('button', { name })
const press = async (name: string | RegExp) => fireEvent.click(await button(name))
/**
 * Amounts and texts can hold no-break spaces, which `\s` matches, so expected texts can be typed
 * with plain ones.
 */
const shown = () => document.body.textContent?.replace(/\s/g, ' ') ?? ''
const sees = (text: string) => waitFor(() => expect(shown()).toContain(text))
const daysAgo = (days: number) => dayjs().startOf('day').subtract(days, 'day')

// The first period is valid. The second ends a day before it begins, so its length is -1 and the
// end gets the error. The third has no start, hence length 0 and no error of order, but each field
// has its own error.
test.each([
  ['2024-01-02', '2025-01-01', {}],
  ['2025-01-02', '2025-01-01', { dateEnd: 'transactions/dateValidation' }],
  [null, '2999-01-01', { dateStart: 'transactions/typeDate', dateEnd: 'transactions/typeDateLimit' }],
])('the period from %s to %s', (dateStart, dateEnd, errors) => {
  expect(periodErrors({ dateStart, dateEnd })).toEqual(errors)
})

test('a picked period is fetched, so that heading, totals and printed file are one statement', async () => {
  open('/transactions/accounts/account-6605')
  await sees(`Выписка за период с ${daysAgo(7).format('DD.MM.YYYY')}`)
  // The id is empty from the request until the reply, so a filled one means that the statement has
  // arrived.
  await waitFor(() => expect(getState().transactions.storedDataId).not.toBe(''))
  const ofWeek = getState().transactions
  await press('Период')
  await press('За год')
  await sees(`Выписка за период с ${dayjs().subtract(1, 'year').format('DD.MM.YYYY')}`)
  await waitFor(() => expect(getState().transactions.storedDataId).not.toBe(''))
  // The year must bring a new stored statement and new totals, not just other rows under the old
  // ones.
  expect(getState().transactions.storedDataId).not.toBe(ofWeek.storedDataId)
  expect(getState().transactions.rests).not.toEqual(ofWeek.rests)

  await press('Пополнение')
  await sees('Пополнение, за год')
  // The page's text is joined without gaps, so an outgoing sum right after another sum would show
  // as this pair.
  expect(shown()).not.toContain('₽−')
})

test('a period over the depth is told once, and the named one is fetched; a refresh locks its button', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  open('/transactions/cards/card-0921')
  await press('Период')
  await press('Задать период')
  const start = await screen.findByRole('textbox', { name: 'Дата с' })
  // 500 days are more than the sandbox allows. `overDepth` keeps the end and moves the start to
  // 366 days before it, which the heading must then name.
  fireEvent.change(start, { target: { value: daysAgo(500).format('DD.MM.YYYY') } })
  fireEvent.blur(start)
  await press('Применить')
  await sees(`Выписка за период с ${daysAgo(366).format('DD.MM.YYYY')}`)
  await sees('Процентная ставка по кредиту29,9 %')
  expect(alert).toHaveBeenCalledOnce()

  await press('Обновить')
  expect((await button('Обновить')).disabled).toBe(true)
  // The countdown may have ticked before this line runs, so any value from 1 to 5 seconds passes.
  expect(screen.getByRole('timer').textContent).toMatch(/^00:0[1-5]$/)
})

test('the dates that replace a period over the depth are named, put in and used', async () => {
  open('/transactions/account-6605')
  await press('Период')
  await press('Задать период')
  const start = await screen.findByRole('textbox', { name: 'Дата с' })
  // February has no 31st, so `readDay` yields no day. The period then has length 0, and no
  // shortened period may be offered.
  fireEvent.change(start, { target: { value: '31.02.2026' } })
  fireEvent.blur(start)
  await sees('Такой даты нет')
  expect(shown()).not.toContain('Выписка будет сформирована')
  fireEvent.change(start, { target: { value: daysAgo(500).format('DD.MM.YYYY') } })
  await sees(`Выписка будет сформирована за период с ${daysAgo(366).format('DD.MM.YYYY')}`)
  await press('Применить')
  await press('Получить')
  await sees(`за период с ${daysAgo(366).format('DD.MM.YYYY')}`)
})

test('another product begins on the first page, and shows nothing of the former when it fails', async () => {
  open('/transactions/cards/card-4417')
  // Leaves the first page, so that the offset of 0 expected below proves a reset.
  await press('2')
  // Must be in place before the address changes, because the new product's request is sent on that
  // change.
  sandbox.faults.add({ path: 'card-0921/statement', status: 500 })
  act(() => routerHistory.push('/transactions/cards/card-0921'))
  await sees('Ошибка при получении данных')
  // The failure itself replaces just the list. The other fields are empty because the request has
  // already cleared them.
  expect(getState().transactions).toMatchObject({ offset: 0, storedDataId: '', infos: [], currencyIsoCode: '' })
  expect(getState().transactions.rests).toEqual({})
})

test('an account is offered for itself once its card is blocked', async () => {
  changeProduct(sandbox.bank, customerAt(sandbox).customer, 'cards', 'card-4417', { status: 'BLOCKED' })
  // Forced, since the setup has loaded the cards before the block.
  await fetchData([{ id: dataIds.CARDS, forced: true }])
  open('/transactions')
  fireEvent.click(await screen.findByText('Выберите банковский продукт'))
  await sees('•• 6605')
})

// At 20:37 UTC it is 23:37 on 31 January for the bank but already 1 February in Kamchatka. At
// 21:50 UTC the bank is at 00:50 on 1 February while Los Angeles still has 31 January.
test.each([
  // The bank is still at yesterday, or already at tomorrow.
  { zone: 'Asia/Kamchatka', now: '2027-01-31T20:37:00Z', row: '31.01.2027 — 23:37:00', day: '31.01.2027' },
  { zone: 'America/Los_Angeles', now: '2027-01-31T21:50:00Z', row: '01.02.2027 — 00:50:00', day: '01.02.2027' },
])('in $zone a statement has the days and the times of the bank, and says so', async ({ zone, now, row, day }) => {
  vi.stubEnv('TZ', zone)
  // Just `Date` is faked. With frozen timers the waiting helpers would not advance.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  const { customer } = customerAt(sandbox)
  book(sandbox.bank, customer, { type: 'PRIVATE', fromId: 'account-6605', amount: '123.00', receiverName: 'Утро' })
  open('/transactions/accounts/account-6605')
  await sees(`по ${day}`)
  await sees(row)
  await sees('Время операций отображается в тайм-зоне: GMT+03:00')
  // 2 February is too late in both cases. As the customer's day differs from the bank's, the
  // message names the bank's last day instead of speaking of today.
  expect(periodErrors({ dateStart: '2027-01-01', dateEnd: '2027-02-02' })).toEqual({
    dateEnd: ['validator/tooLate', day],
  })
})

// The reply has a false result and no operations, which the slice turns into an error with the
// bank's messages.
test('a refused mini statement shows the bank’s message', async () => {
  open('/transactions/cards/card-3305')
  await press('Мини-выписка')
  await sees('Карта заблокирована')
})

test('the view names the directions and undoes them, and the next statement begins without them', async () => {
  open('/transactions/account-6605')
  await press('Списание')
  await press('Получить')
  await sees('Список операций')
  expect(screen.getByText('Списание').role).toBe('status')
  // Back at the form, the direction chosen for the former statement must no longer be pressed.
  act(() => routerHistory.push('/transactions'))
  expect((await button('Списание')).getAttribute('aria-pressed')).toBe('false')

  act(() => routerHistory.push('/transactions/account-6605'))
  await press('Списание')
  await press('Получить')
  // Rows have to be there before they are counted, or the cut count could be taken from an empty
  // list.
  await screen.findAllByRole('listitem')
  const count = () => screen.getAllByRole('listitem').length
  const cut = count()
  await press('Сбросить фильтр')
  expect(count()).toBeGreaterThan(cut)
})

// A direction is pressed first on purpose: the mini statement must still show its ten operations.
test('the product of the address is chosen, and its mini statement reaches the view unfiltered', async () => {
  open('/transactions/card-4417')
  await press('Пополнение')
  await press('Мини-выписка')
  await press('Получить')
  await sees('52 310,00 ₽')
  expect(screen.getAllByRole('listitem')).toHaveLength(10)
  // The title is read from the store, not through `shown`, so its no-break space has to be written
  // out.
  expect(getState().header.params?.title).toBe('Выписка по карте ••\u00a04417')
})

// A view opened without a requested statement leads back to the form with the card chosen. A
// product that is no statement kind leads to the empty form. An id that gives nothing to request
// keeps its address, but the button stays off.
test.each([
  ['/transactions-view/cards/card-4417', '/transactions/card-4417', false],
  ['/transactions/..%2Fusers/card-4417', '/transactions', true],
  ['/transactions/credit-5120', '/transactions/credit-5120', true],
])('%s ends at %s', async (address, end, isOff) => {
  open(address)
  expect((await button('Получить')).disabled).toBe(isOff)
  expect(routerHistory.location.pathname).toBe(end)
})

test('only the file is shared, never its address; a failed download is told, and the sheet opens all the same', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  const share = vi.fn(async (_: ShareData) => {})
  Object.assign(navigator, { share, canShare: () => true })
  open('/transactions/account-6605')
  await press('Получить')
  // Waits for the statement to arrive before `fetch` is replaced, so that the mocked failure falls
  // to the download.
  await button('Сохранить или отправить')

  // The first download fails and the second one succeeds, in this order.
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(new Response('%PDF'))
  await press('Сохранить или отправить')
  await waitFor(() => expect(alert).toHaveBeenCalledOnce())
  await sees('Отправить выписку на e-mail')
  fireEvent.click(screen.getByText('Сохранить или отправить'))
  // The argument has to match as a whole, so an added `url` would fail here.
  await waitFor(() => expect(share).toHaveBeenCalledWith({ files: [expect.any(File)], title: 'Выписка' }))
})
