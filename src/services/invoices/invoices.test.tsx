/*
 * Checks invoices against a sandbox bank: how a status is derived, how a shop's link turns into an
 * invoice, and how paying or rejecting one changes the list. Each test signs in anew and gets its
 * own sandbox, so a payment or a fault set in one doesn't reach the next. The tests refer to the
 * sandbox's invoices by id, from 841001 to 841003.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { makeRedirectPathname } from '@/platform/urlHelpers'
import { initialize } from '../form/loadForm'
import { servicePaymentActions } from '../form/servicePaymentSlice'
import { payAction } from '../pay/payAction'
import { InvoicesPage } from './InvoicesPage'
import { invoiceActions } from './invoiceActions'
import { canPay, canReject, type InvoiceRecord, invoiceStatusOf } from './invoiceRecords'
import { loadInvoices } from './loadInvoices'

let sandbox: Sandbox
/**
 * The three fields that loadInvoices requires; the tests below leave one out or alter one.
 */
const search = '?inn=7704512093&billNum=17&billDate=2026-01-05'

/**
 * Fetches first, then reads the store, so the ids are those that the page would list.
 */
async function listedIds() {
  await fetchData([dataIds.INVOICES])
  return selectData(dataIds.INVOICES)(getState()).map(({ id }) => id)
}

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  // Vitest runs the function that beforeEach returns after each test, so no channel keeps
  // listening into the next one.
  return () => omniChannel.stopListening()
})

// The columns are the fields, the status, canPay and canReject. An empty docStatus lets
// invoiceStatus decide, while a filled one wins over it: 'returned' gives undefined although the
// shop's status is NEW. An expired invoice can't be paid but can still be rejected.
test.each<[Partial<InvoiceRecord>, string | undefined, boolean, boolean]>([
  [{ invoiceStatus: 'DELIVERED', docStatus: '' }, 'active', true, true],
  [{ invoiceStatus: 'NEW', docStatus: 'inprogress' }, 'inprogress', false, false],
  [{ invoiceStatus: 'NEW', docStatus: 'declined' }, 'declined', true, true],
  [{ invoiceStatus: 'NEW', validUntil: '2020-01-01T00:00:00' }, 'expired', false, true],
  [{ invoiceStatus: 'NEW', docStatus: 'returned' }, undefined, false, false],
])('%o is %s', (fields, ...expected) => {
  const status = invoiceStatusOf({ id: 1, ...fields })
  expect([status, canPay(status), canReject(status)]).toEqual(expected)
})

test('a shop’s link brings its invoice, also from behind the sign-in', async () => {
  const { invoiceId } = await loadInvoices({ search })
  expect(await listedIds()).toContain(invoiceId)
  expect(await loadInvoices({ search: makeRedirectPathname({ pathname: '/main', search }, '') })).toEqual({ invoiceId })
  expect(await loadInvoices({ search: '?inn=7704512093&billNum=17' })).toEqual({})
  // The first '77' is in `inn`, which becomes 1104512093. No invoice comes back for it, and the
  // result is empty.
  expect(await loadInvoices({ search: search.replace('77', '11') })).toEqual({})
  // Without the invoicing service the link is complete but unusable, which must differ from the
  // empty result of an incomplete link.
  updateData(dataIds.USER_SERVICES, {})
  expect(await loadInvoices({ search })).toEqual({ serviceUnavailable: true })
})

test('an invoice is paid through its provider, once', async () => {
  const entry = { serviceId: '4122', invoiceId: '841001' }
  await initialize(entry)
  servicePaymentActions.changeValue({ id: '__from', value: 'card-4417' })
  // Not awaited, because the payment needs the code that the next line enters.
  void payAction()
  await signByCode()
  expect(sandbox.bank.operations.get('1001')?.[0]).toMatchObject({ amount: '1490.00', status: 'processed' })
  expect(await listedIds()).not.toContain('841001')
  // The paid invoice has left the list, so opening its form again must end without fields. Console
  // errors are muted for that attempt.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  await initialize(entry)
  expect(getState().servicePayment.fields).toEqual([])
})

test('a rejected invoice leaves the open list', async () => {
  renderPage(<InvoicesPage />)
  await screen.findByText('Датчик протечки')
  // Calls the action directly, without the modal. The `void` keeps the callback synchronous for
  // `act`; the waits below follow the promise instead.
  act(() => void invoiceActions.reject({ id: '841002' }, 'MODAL.INVOICES_LIST_REJECT'))
  await vi.waitFor(() => expect(getState().popup.iconType).toBe('success'))
  // Confirms the alert. `reject` waits for that before it reloads the list, so without this step
  // the row would stay.
  act(() => getState().popup.onSuccess?.(getState().popup))
  await vi.waitFor(() => expect(screen.queryByText('Датчик протечки')).toBeNull())
})

test('a failed list can be tried again; a refused rejection says why and keeps the question', async () => {
  // Only the first request fails, so the click on the button in the alert can succeed.
  sandbox.faults.add({ path: '/v1/invoices', status: 500, times: 1 })
  renderPage(<InvoicesPage />)
  const failure = await screen.findByRole('alert')
  expect(failure.textContent).toContain('Ошибка при получении данных')
  fireEvent.click(failure.querySelector('button') ?? failure)
  await screen.findByText('Датчик протечки')

  act(() => invoiceActions.askToReject({ id: '841003' }, 'MODAL.INVOICES_LIST_REJECT'))
  fireEvent.click(screen.getByRole('dialog').querySelector('.ryx-modal__footer button') ?? failure)
  // The text is the bank's own reason, which is preferred to the localized fallback.
  await vi.waitFor(() => expect(JSON.stringify(getState().popup)).toContain('Счет уже оплачивается'))
  expect(screen.getByRole('dialog')).toBeDefined()
})
