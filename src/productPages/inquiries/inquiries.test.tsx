/*
 * Tests the certificate order in a product's window against a sandbox bank: what is sent, what
 * becomes of a stored type that doesn't fit, and when the order button is blocked. Before each
 * test a customer signs in anew and the basic data is read. `openWindow` then puts leftover values
 * into the form and renders the window, in that order, because the tests are about values stored
 * before the window opens.
 */
import type { Sandbox } from '@sandbox/createSandbox'
import { renderPage } from '@test/renderPage'
import { signByCode } from '@test/signByCode'
import { signInAtSandbox } from '@test/signedIn'
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { omniChannel } from '@/core/omni/omniChannel'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { ProductInquiries } from './InquiriesPage'
import { inquiriesForm } from './inquirySlice'

let sandbox: Sandbox

beforeAll(loadAllTexts)
beforeEach(async () => {
  sandbox = await signInAtSandbox()
  sandbox.bank.documents.handling.delay = 10
  omniChannel.startListening()
  await fetchData([dataIds.CONFIGS, dataIds.USER, dataIds.ACCOUNTS])
})
afterEach(() => omniChannel.stopListening())

async function openWindow(kept: Partial<ReturnType<typeof inquiriesForm.values>>) {
  // Each of the three is written, so a name missing from `kept` becomes undefined and keeps
  // nothing from the test before.
  for (const name of ['selectedProduct', 'selectedName', 'selectedDeliveryType'] as const) {
    inquiriesForm.change(name, kept[name])
  }
  const account = selectData(dataIds.ACCOUNTS)(getState()).find(({ id }) => id === 'account-6605')
  // If the account isn't found, no window is rendered, and the search for the button fails the
  // test.
  renderPage(account && <ProductInquiries product={account} />)
  return screen.findByRole('button', { name: 'Заказать' })
}

test("in a window the order is for the window's product, includes its fee, and clears the form", async () => {
  // The stored product differs from the window's on purpose: the order must name account-6605, not
  // account-2290.
  const button = await openWindow({ selectedProduct: 'account-2290', selectedName: '602', selectedDeliveryType: '2' })
  // The payer's field appears only with a fee above zero, so once it is found, the fee is in the
  // store.
  await screen.findByText('Продукт для списания комиссии')
  act(() => inquiriesForm.change('selectedCommissionProduct', 'card-4417'))
  fireEvent.click(button)
  const { response } = await act(signByCode)
  expect(response?.model).toMatchObject({
    inquiryProductId: 'account-6605',
    commission: { amount: 300 },
    commissionProductId: 'card-4417',
  })
  expect(inquiriesForm.values()).toEqual({ selectedEmail: 'anna@mail.example' })
})

test('a type of another kind of product does not stay chosen', async () => {
  await openWindow({ selectedName: '603' })
  await vi.waitFor(() => expect(inquiriesForm.values().selectedName).toBeFalsy())
})

test('a customer without an e-mail that only an office can add can choose any other delivery', async () => {
  updateData(dataIds.USER, {})
  updateData(dataIds.CONFIGS, { ...sandbox.bank.configs, userConfig: { restrictFreeEmailChoice: true } })
  const button = await openWindow({ selectedName: '601', selectedDeliveryType: '1' })
  // Waits for the fee first, so that the checks of the button are about the address and not about
  // a fee still on its way.
  await vi.waitFor(() => expect(getState().inquiries.commission).not.toBeNull())
  await vi.waitFor(() => expect(button).toHaveProperty('disabled', false))
  act(() => inquiriesForm.change('selectedDeliveryType', '2'))
  // The same button is blocked again by the delivery alone, since this kind lacks its address.
  expect(button).toHaveProperty('disabled', true)
})
