/*
 * Checks the policy list, the policy window and the partners' offers against a sandbox bank. Each
 * test starts signed in with the settings loaded, then changes the bank's data, the store or the
 * faults and looks at the page. The sandbox is made anew for each test, so such changes do not
 * leak into the next one.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderRouted } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { insuranceHelpers } from '@/products/insurance/insuranceHelpers'
import { openProductWindow } from '@/products/openProductWindow'
import { InsuranceContractModal } from './contracts/InsuranceContractModal'
import { InsuranceContractsPage } from './contracts/InsuranceContractsPage'
import { InsuranceProductsPage } from './offers/InsuranceProductsPage'

let sandbox: Sandbox

beforeAll(loadAllTexts)
// The sign-in comes first, because the settings are fetched from the sandbox that it sets up.
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  await fetchData([dataIds.CONFIGS])
})
// The spies on apiClient and popupService are shared objects' methods and would otherwise stay in
// place for later tests.
afterEach(() => void vi.restoreAllMocks())

test('only a policy that expires soon can be prolonged, and none without the bank’s settings', async () => {
  renderRouted(<InsuranceContractsPage />)
  const prolong = await screen.findByRole('button', { name: 'Пролонгировать онлайн' })
  expect(prolong.closest('li')?.textContent).toContain('истекает через 25 дней')
  screen.getByRole('link', { name: /копию полиса/ })

  // Replaces the settings with empty ones while the page is open, so the tile must drop both the
  // button and the link.
  act(() => void updateData(dataIds.CONFIGS, {}))
  expect(document.body.textContent).not.toMatch(/Пролонгировать|копию полиса/)
})

test('a policy’s window shows a cover of 0 and a credit without a link, and closes with the policy', async () => {
  // The policy has a creditNumber but no creditId, and its cover is 0, which a plain truth test
  // would hide.
  const products = sandbox.bank.productsOf('1001')
  products.insuranceContracts = [
    { id: '1', name: 'Полис', creditNumber: 'КП-1', coverLimit: 0, coverCurrencyIsoCode: 'RUR' },
  ]
  // Opened before the render, so the modal finds its product in the store at once.
  openProductWindow('INSURANCE_CONTRACT', '1')
  renderRouted(<InsuranceContractModal />)
  expect((await screen.findByText('КП-1')).closest('button')).toBeNull()
  screen.getByText('Размер страхового покрытия')

  products.insuranceContracts = []
  // The fetch is forced because the policies are already loaded; without that, the emptied list
  // might not be asked for again.
  await act(() => fetchData([{ id: dataIds.INSURANCE_CONTRACT, forced: true }]))
  expect(getState().modal.isOpen).toBe(false)
})

test('offers are loaded again after a failure, sorted and without inactive ones; only opening the partner’s page is logged', async () => {
  sandbox.faults.add({ path: 'v1/insurance/products', status: 500 })
  renderRouted(<InsuranceProductsPage />)
  const again = await screen.findByRole('button', { name: 'Обновить' })
  // The fault must go before the click, or the second request would fail too.
  sandbox.faults.clear()
  fireEvent.click(again)
  const links = await screen.findAllByRole('link')
  expect(links.map(link => link.querySelector('.ryx-row__title')?.lastChild?.textContent)).toEqual([
    'КАСКО',
    'Квартира',
    'Путешествия',
    'Жизнь и здоровье',
    'Защита от клеща',
  ])

  // This spy still calls the real method, so the request reaches the sandbox; the alert below is
  // replaced and answers true.
  const put = vi.spyOn(apiClient, 'put')
  const alert = vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // Keeps the test environment from following the partner's link, while the click handler of the
  // page still runs.
  links[0]?.addEventListener('click', event => event.preventDefault())
  // Clicks the description of the second offer, then the link of the first. The single put for
  // "car" shows that reading a description is not reported.
  for (const target of [screen.getAllByText('подробнее')[1], links[0]]) fireEvent.click(target ?? document.body)
  expect(alert.mock.calls).toMatchObject([[{ text: expect.stringContaining('перед соседями') }]])
  expect(put.mock.calls).toEqual([['v1/insurance/products/car/click']])
})

test('an offer’s addresses are checked', async () => {
  // The name must still appear, but a javascript: address must not become a link.
  updateData(dataIds.INSURANCE, {
    list: [{ id: '1', active: true, name: 'Полис', landingPage: 'javascript:alert(1)' }],
  })
  renderRouted(<InsuranceProductsPage />)
  expect(screen.getByText('Полис').closest('a')).toBeNull()
  // An https address is kept, plain http is refused, and a relative path is put after the API's
  // own path.
  expect(['https://a.example/1.png', 'http://a.example/1.png', 'v1/1.png'].map(insuranceHelpers.resolvePath)).toEqual([
    'https://a.example/1.png',
    undefined,
    `${apiClient.getPath()}v1/1.png`,
  ])
})
