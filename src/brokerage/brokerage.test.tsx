/*
 * Checks the brokerage pages and windows against a sandbox bank, from the request to the text on
 * the screen. Each test signs in anew, changes the bank's data or the store if it needs to, draws
 * a page with `draw`, and then reads the document through `shown` or Testing Library queries. The
 * order matters: data put into the sandbox reaches the store only with the next fetch.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { historyActions } from '@/history/historyActions'
import { OperationModal } from '@/history/window/OperationModal'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { openProductWindow } from '@/products/openProductWindow'
import type { BrokerageAccountRecord } from '@/products/productRecords'
import { BrokerageAccountModal } from './account/BrokerageAccountModal'
import { SecuritiesPart } from './account/PortfolioPages'
import { BrokerageAccountsPage } from './list/BrokerageListPage'
import { BrokerageOperationModal } from './operations/BrokerageOperationModal'
import { brokerageOperationsActions } from './operations/brokerageOperationsActions'
import { BrokerageStockModal } from './security/BrokerageStockModal'
import { getInfo } from './security/holdings'

/**
 * Replaced before each test, so accounts or configs changed by one test don't reach the next
 * through this variable.
 */
let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  // DOM emulations such as jsdom have no `scrollIntoView`, and a component that calls it would
  // throw.
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
})
// Undoes the spies on the console, the API client and the popups, also when a test fails halfway.
afterEach(() => void vi.restoreAllMocks())

/**
 * The configs are fetched before the first render, since the pages read states and status names
 * from them.
 */
async function draw(page: ReactNode) {
  await fetchData([dataIds.CONFIGS])
  return renderRouted(page)
}

/**
 * Runs of whitespace become one ordinary space. The pattern also matches non-breaking spaces, so
 * an expected sum can be typed as `115,00 ₽`.
 */
const shown = () => document.body.textContent.replace(/\s+/g, ' ')
/**
 * Waits for the button to appear, so it can follow a step that is still loading.
 */
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))
/**
 * Replaces all brokerage accounts of the sandbox customer. The store keeps its old accounts until
 * they are fetched again.
 */
const keepAccounts = (...accounts: readonly Omit<BrokerageAccountRecord, 'entityType'>[]) => {
  sandbox.bank.productsOf('1001').brokerageAccounts = accounts
}

test('accounts in states that the bank doesn’t name are not listed', async () => {
  // Only `OPEN` is named, so the `BLOCKED` account below belongs to no group and the page must
  // show its empty text.
  sandbox.bank.configs.brokerageAccountInfo = { states: ['OPEN'] }
  keepAccounts({ id: 'blocked', name: 'ИИС', status: 'BLOCKED' })
  // Forced, so that the changed configs and accounts are read even if the store already holds
  // earlier ones.
  await fetchData([dataIds.CONFIGS, dataIds.USER].map(id => ({ id, forced: true })))
  await draw(<BrokerageAccountsPage />)
  await screen.findByText('Открытые счета')
  expect(shown()).toMatch(/Анна Сергеевна, у вас нет открытых брокерских счетов/)
  expect(shown()).not.toContain('ИИС')
})

test('an account’s window opens on its details, whatever page was open before, and offers only pages with content', async () => {
  openProductWindow('BROKERAGEACCOUNT', 'broker-3155')
  // Stands for a page left over from another window. The address names no page, so the window must
  // replace it with `details`.
  modalActions.setPage('bankingDetails')
  await draw(<BrokerageAccountModal />)
  await screen.findByText('Денежная часть портфеля')
  // The names run together because `textContent` puts nothing between elements. An exact match
  // also proves that the entries for securities and top-up are absent.
  expect(screen.getByRole('navigation').textContent).toBe('Детальная информацияИстория операцийПлатёжные реквизиты')
})

test('the way back from a security leads to the list of securities', async () => {
  // The account has to be in the address first, because `openSecurity` takes its `item` from there
  // for the entry that Back returns to.
  await act(async () => navigation.move('/brokerageAccounts?item=broker-3021'))
  openProductWindow('BROKERAGEACCOUNT', 'broker-3021', true)
  await draw(<BrokerageAccountModal />)
  await press('Ценные бумаги')
  fireEvent.click(await screen.findByText('ПАО «Волгатранс»'))
  await waitFor(() => expect(window.location.hash).toContain('/brokerageStock'))
  await act(async () => navigation.goBack())
  // The hash was without `page` at the start, so this value can only come from the entry pushed
  // before the move to the security.
  await waitFor(() => expect(window.location.hash).toBe('#/brokerageAccounts?item=broker-3021&page=securities'))
})

// Each row holds the change, the expected text and the class modifier after `--`. The expected
// minus is the typographic sign, although the data has a hyphen. The last row has an amount
// without a percentage, so just the header may remain.
test.each([
  [{ stockAmountChange: '-150', stockAmountChangePercent: -1.5 }, /бумаг−150,00 ₽ \/ −1,5%$/, 'loss'],
  [{ stockAmountChange: '150', stockAmountChangePercent: 1.5 }, /бумаг150,00 ₽ \/ 1,5%$/, 'gain'],
  [{ stockAmountChange: 0 }, /бумаг0,00 ₽$/, undefined],
  [{ stockAmountChange: 150 }, /^Часть портфеля в ценных бумагах$/, undefined],
])('the change of a portfolio: %o', async (change, text, look) => {
  await draw(
    <SecuritiesPart product={{ id: '1', entityType: 'BROKERAGEACCOUNT', currencyIsoCode: 'RUR', ...change }} />,
  )
  // The patterns end with `$`, so nothing may follow the change, for example a stray percentage
  // after a zero.
  expect(shown()).toMatch(text)
  // Without a coloured element the optional chain gives undefined, which is what the rows for zero
  // and for an incomplete change expect.
  expect(document.querySelector('[class*=ryx-value-change--]')?.className.split('--')[1]).toBe(look)
})

test('a security shows its price, leaves out an unknown change, and its window closes once it is sold', async () => {
  // There is no `currentAmount`, so the price has to come from 1.15 × 100. In binary floating
  // point that product is 114.99999999999999, and cutting it instead of rounding would show
  // 114,99.
  const holding = {
    id: 'one',
    stock: { issuer: 'Эмитент', currencyIsoCode: 'RUR' },
    stockAmount: 1.15,
    stockCount: 100,
  }
  // The same security id is held in two accounts with different counts. The expected 115,00
  // belongs to the first one; a count of 1 would give 1,15.
  keepAccounts(
    { id: 'first', accountStocks: [holding] },
    { id: 'second', accountStocks: [{ ...holding, stockCount: 1 }] },
  )
  openProductWindow('BROKERAGESTOCK', 'one')
  await draw(<BrokerageStockModal />)
  await waitFor(() => expect(shown()).toContain('115,00 ₽'))
  expect(shown()).not.toMatch(/Изменение стоимости|%/)

  // Neither account holds the security now, so after the forced fetch the open window has nothing
  // to show and must close by itself.
  keepAccounts({ id: 'first' })
  await act(() => fetchData([{ id: dataIds.BROKERAGEACCOUNTS, forced: true }]))
  expect(getState().modal.isOpen).toBe(false)
})

test('additional information is cut at the first colon of each entry', () => {
  // One string covers four cases: a value that itself contains a colon, an entry without a colon,
  // which gets `-` as its name, a name without a value, which is dropped, and the empty rest after
  // the last semicolon.
  expect(getInfo('Время:10:30;Погашение;Купон:;')).toEqual([
    { name: 'Время', value: '10:30' },
    { name: '-', value: 'Погашение' },
  ])
})

test('more than a hundred operations of an account can be read, and the period is kept only while one is open', async () => {
  // Undefined until the account's first list is stored, so the checks below wait for a number.
  const rows = () => getState().productHistory.operations['broker-3021']?.list.data.length
  const open = () => {
    openProductWindow('BROKERAGEACCOUNT', 'broker-3021')
    modalActions.setPage('brokerageTransactions')
    return draw(<BrokerageAccountModal />)
  }
  const first = await open()
  fireEvent.click(await screen.findByText('Фильтр', {}, { timeout: 10_000 }))
  await press('За год')
  await press('Применить')
  // The first request brings 100 rows. Turning to page 10 needs rows beyond them, and the list
  // grows to 130.
  await waitFor(() => expect(rows()).toBe(100))
  await press('10')
  await waitFor(() => expect(rows()).toBe(130))

  act(() => {
    // The operation is opened before the window unmounts, since an open operation is what keeps
    // the chosen year.
    historyActions.openOperationModalDetails({ id: '930130', entityType: 'BROKERAGEACCOUNTS_OPERATIONS' })
    first.unmount()
  })
  await open()
  // Again 100 rows without touching the filter, so the year is still applied after the window was
  // drawn anew.
  await waitFor(() => expect(rows()).toBe(100))
  await press('Детальная информация')
  await press('История операций')
  // Leaving the page with no operation open drops the year, and the usual period has fewer than 15
  // rows.
  await waitFor(() => expect(rows()).toBeLessThan(15))
}, 30_000)

test('a filter is sent while the list is being read, and its rows stay', async () => {
  // Both requests start before either is answered. Whichever answer arrives last, the list must
  // end up with the row of the second request.
  await Promise.all([
    brokerageOperationsActions.fetchOperations({ _limit: 100 }),
    brokerageOperationsActions.fetchOperations({ filter: { column: 'docNumber', op: '=', value: '5001' } }),
  ])
  expect(getState().history.brokerageHistory.list.data).toMatchObject([{ docNumber: '5001' }])
})

test('an operation that is opened again while another is loading is shown', async () => {
  const open = (id: string) =>
    act(() => historyActions.openOperationModalDetails({ id, entityType: 'BROKERAGEACCOUNTS_OPERATIONS' }))
  open('930001')
  await draw(<BrokerageOperationModal />)
  await screen.findByText('5001')
  open('930002')
  // Checked without waiting: the details of the first operation must vanish as soon as another id
  // is opened.
  expect(shown()).not.toContain('5001')
  // Returns to the first operation without waiting for the second one to load, so a late answer
  // for 930002 must not take its place.
  open('930001')
  await screen.findByText('5001')
  expect(screen.getByRole<HTMLAnchorElement>('link', { name: 'Распечатать' }).href).toContain(
    'broker/operations/930001?',
  )
})

test('a top-up is mailed as a brokerage operation even if no window tells its kind', async () => {
  // The sandbox reports a sent mail through `console.log`, which the last check counts.
  const mail = vi.spyOn(console, 'log').mockImplementation(() => {})
  const post = vi.spyOn(apiClient, 'post')
  // Resolves at once, so no real dialog waits for an answer.
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  modalActions.setPage('sendEmail')
  // The kind comes from `data.type` alone, as no product or operation window was opened before.
  // The request path below shows that it was recognised.
  await draw(<OperationModal data={{ id: '930001', type: 'BROKERTRANSFER' }} />)
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'anna@example.ru' } })
  await press('Отправить')
  await waitFor(() => expect(alert).toHaveBeenCalled())
  expect(post).toHaveBeenCalledWith('v1/broker/operations/930001/mail', expect.anything())
  expect(mail).toHaveBeenCalledOnce()
})
