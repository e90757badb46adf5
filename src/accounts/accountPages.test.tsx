/*
 * Draws the account pages and the account window against a sandbox bank and checks both the screen
 * and the store. Each test signs in at a sandbox of its own, then changes the bank's data or adds
 * faults to make requests fail. What the first fetch should meet has to be set before `draw` or
 * `openWindow`; later changes reach the page through `refresh` or a button.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import type { ReactNode } from 'react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { routerHistory } from '@/platform/routerHistory'
import { openProductWindow } from '@/products/openProductWindow'
import { AccountClosePageWrapper } from './close/AccountClosePageWrapper'
import { AccountsListPage } from './list/AccountsListPage'
import { AccountsMobileSlider } from './phone/AccountsMobileSlider'
import { AccountDetailsWindow } from './window/AccountDetailsWindow'

let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  // A DOM without layout, such as jsdom, lacks this method, and a call to it would throw.
  Element.prototype.scrollIntoView = () => {}
  sandbox = await signInAtSandbox()
})
// Spies on `fetch` and on the alert would otherwise count calls of the next test.
afterEach(() => void vi.restoreAllMocks())

/**
 * Fetches the configuration before the page is drawn, so a test has to change
 * `sandbox.bank.configs` earlier than this.
 */
async function draw(page: ReactNode) {
  await fetchData([dataIds.CONFIGS])
  renderRouted(page)
}

/**
 * Puts the window and its page into the store first, so that the first drawing already finds them.
 */
async function openWindow(id: string, page: 'close' | 'details' | 'rename' = 'details') {
  openProductWindow('ACCOUNT', id)
  modalActions.setPage(page)
  await draw(<AccountDetailsWindow />)
}

/**
 * Forced, as both lists may be in the store already. `act` lets React finish drawing before the
 * test looks at the page.
 */
const refresh = () =>
  act(() => fetchData([dataIds.ACCOUNTS, dataIds.ACCOUNTS_HIDDEN].map(id => ({ id, forced: true }))))
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }))

test('the window and its typed values stay after a failed refresh, and it closes when the account is gone', async () => {
  await openWindow('account-8402', 'rename')
  fireEvent.change(await screen.findByRole('textbox'), { target: { value: 'Отпуск' } })
  // Without `times` the fault lasts until `clear()`, so the whole refresh meets it.
  sandbox.faults.add({ path: 'v1/accounts', status: 500 })
  await refresh()
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('Отпуск')
  expect(getState().modal.isOpen).toBe(true)

  sandbox.faults.clear()
  // Now the request succeeds but no longer brings the account: this closes the window, while an
  // error must not.
  sandbox.bank.productsOf('1001').accounts = []
  await refresh()
  expect(getState().modal.isOpen).toBe(false)
})

test('after a failed first fetch the window stays open, with a button to try again', async () => {
  // Limited to two requests, so that the attempt from the button can succeed.
  sandbox.faults.add({ path: 'v1/accounts', status: 500, times: 2 })
  await openWindow('account-8402')
  await press('Обновить')
  await screen.findByRole('heading', { name: 'Детальная информация' })
})

test('a blocked account offers no changes, whatever page is opened', async () => {
  await openWindow('account-5034', 'close')
  const menu = await screen.findByRole('navigation')
  expect([...menu.querySelectorAll('li')].map(entry => entry.textContent)).toEqual([
    'Детальная информация',
    'История операций',
    'Платёжные реквизиты',
  ])
  // The window was opened on `close`, which this account doesn't offer, so the store has to come
  // back to `details`.
  await waitFor(() => expect(getState().modal.page).toBe('details'))
})

test('in the soft mode an account is hidden and shown from its open window, and a failure is reported', async () => {
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // Set before the window opens, because `openWindow` fetches the configuration.
  Object.assign(sandbox.bank.configs.userConfig ?? {}, { productHideType: 'soft' })
  await openWindow('account-8402')
  await press('Скрыть счет')
  await screen.findByRole('button', { name: 'Показать счет' })
  // Fails a single request: the first press brings the alert, and the second shows the account
  // again.
  sandbox.faults.add({ path: '/hidden', status: 500, times: 1 })
  await press('Показать счет')
  await waitFor(() => expect(alert.mock.lastCall?.[0]?.text).toBe('Произошла техническая ошибка. Попробуйте позже'))
  await press('Показать счет')
  await screen.findByRole('button', { name: 'Скрыть счет' })
  expect(getState().modal.isOpen).toBe(true)
})

test('a stored "to my product" is kept if the lists fail to load, and the fee of one account is not shown for another', async () => {
  // The field begins with the account's id, so the choice belongs to this account alone.
  formActions.change({ form: 'AccountClosePage', field: 'account-8402.restTransferOptions', value: 'TOPRODUCT' })
  sandbox.faults.add({ path: 'v1/cards', status: 500, times: 1 })
  // The cards are among the products that could take the rest of the money. While their list is
  // missing, the stored choice must not be replaced.
  await openWindow('account-8402', 'close')
  await press('Обновить')
  await screen.findByText('Комиссия банка 150 ₽')
  expect(screen.getByRole<HTMLInputElement>('radio', { name: /на свой счет/ }).checked).toBe(true)

  sandbox.faults.add({ path: 'v1/accounts/fees', status: 500 })
  // Moves the open window to another account without drawing it anew. As the fee request for that
  // one fails, any fee on the screen would be left over from account-8402.
  act(() => void modalActions.updateData({ id: 'account-7718' }))
  await screen.findByRole('button', { name: 'Обновить' })
  expect(screen.queryByText(/Комиссия банка/)).toBeNull()
  expect(screen.getByRole<HTMLInputElement>('radio', { name: /Отдать остаток банку/ }).checked).toBe(false)
})

test('a list that keeps an old time is requested only once in an interval', async () => {
  Object.assign(sandbox.bank.configs, { cardInfo: { reqRestInPage: true } })
  // The lists look out of date after every fetch, which would invite one forced request after
  // another.
  sandbox.bank.productsOf('1001').renewedAt.get = () => new Date(0)
  const requests = vi.spyOn(globalThis, 'fetch')
  // Counts only requests that ask the bank for a renewal, not the plain ones that `refresh` sends.
  const forced = () => requests.mock.calls.filter(([url]) => String(url).includes('_forceUpdate=true')).length
  routerHistory.push('/accountsMobile?from=main&item=account-6605')
  await draw(<AccountsMobileSlider />)
  await screen.findByText('Текущий счет')
  await waitFor(() => expect(forced()).toBe(1))
  // Both replies bear the old time again, yet the count has to stay at 1.
  await refresh()
  await refresh()
  expect(forced()).toBe(1)
})

test('a row opens its window again while the address still names the account', async () => {
  routerHistory.push('/accounts?item=account-8402')
  await draw(<AccountsListPage />)
  // Closes the window but leaves `item=account-8402` in the address, so the click names an account
  // that the address has already.
  act(() => void modalActions.closeModal())
  fireEvent.click(await screen.findByRole('button', { name: /Счет в долларах/ }))
  expect(getState().modal.data).toMatchObject({ product: 'ACCOUNT', id: 'account-8402', isAddressed: true })
})

test('the picker shows the account that would be closed, even after money has arrived on the picked one', async () => {
  const { accounts } = sandbox.bank.productsOf('1001')
  // An unknown id changes nothing, because the value then goes to a throwaway object.
  const setRest = (id: string, rest: string) =>
    Object.assign(accounts.find(account => account.id === id) ?? {}, { rest })
  // With nothing on it the account may be closed here, and the picker chooses it.
  setRest('account-8402', '0.00')
  routerHistory.push('/closeAccountOnlyEmpty')
  await draw(<AccountClosePageWrapper onlyEmpty />)
  const picker = await screen.findByRole('combobox', { name: /Выберите счет/ })
  expect(picker.textContent).toContain('8402')
  // With 5.00 on it the account no longer fits `onlyEmpty`, so the picker has to move to the one
  // ending in 2290 instead of still showing 8402.
  setRest('account-8402', '5.00')
  await refresh()
  await waitFor(() => expect(picker.textContent).toContain('2290'))
})
