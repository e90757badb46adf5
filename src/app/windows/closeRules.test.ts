/*
 * Tests where the customer ends up and what the modal's state holds after a product's or an
 * operation's window closes. The outcome depends on the pages visited before, so the tests push
 * addresses and record each in the history themselves.
 */
import { beforeEach, expect, test } from 'vitest'
import { getState } from '@/core/store/store'
import { historyActions } from '@/history/historyActions'
import { addRouterHistory } from '@/history/routerHistory'
import { closeOperation } from '@/history/windows'
import { modalActions } from '@/platform/modal/modalSlice'
import { routerHistory } from '@/platform/routerHistory'
import { closeProduct } from '@/productPages/closeProduct'
import { openProductWindow } from '@/products/openProductWindow'

const come = (from: string, to: string) => {
  for (const address of [from, to]) {
    routerHistory.push(address)
    // Has to follow the push, since it records the location that the store holds by then.
    addRouterHistory(getState().routing.location)
  }
}

beforeEach(() => {
  modalActions.setData({ product: 'CARD' })
})

test('a product’s window that was open when the page was loaded anew gives way to its list', () => {
  routerHistory.push('/cards?item=7')
  addRouterHistory(getState().routing.location)
  closeProduct({})
  expect([getState().modal.isOpen, window.location.hash]).toEqual([false, '#/cards'])
})

// In the first row only the sign-in page came before, so closing leads to the main page. In the
// second the address names no item and stays. Without an event, the third merely drops the item
// from the address.
test.each([
  { from: '/?redirect=/cards', to: '/cards?item=7', event: {}, leads: '/main' },
  { from: '/history', to: '/cards', event: {}, leads: '/cards' },
  { from: '/?redirect=/cards', to: '/cards?item=7', event: undefined, leads: '/cards' },
])('closing a product’s window over $to, opened from $from, leads to $leads', ({ from, to, event, leads }) => {
  come(from, to)
  closeProduct(event)
  expect([getState().modal.isOpen, getState().routing.location.pathname]).toEqual([false, leads])
})

test('closing an operation opens the page of the product’s window again', () => {
  modalActions.setData({ product: 'OPERATION', modalPrevPage: 'transactions' })
  closeOperation()
  expect(getState().modal).toMatchObject({ isOpen: false, data: null, page: 'transactions' })
})

test('a product’s window opens again after operations, and without an address of its own closes without leaving the page', () => {
  come('/?redirect=/accountsMobile', '/accountsMobile?item=7')
  openProductWindow('ACCOUNT', '7')
  modalActions.setPage('serviceHistory')
  // Two operations are opened over the account's window, yet one close leads back to the account
  // and its page, not to operation 1.
  for (const id of ['1', '2']) historyActions.openOperationModalDetails({ id })
  closeOperation({})
  expect(getState().modal).toMatchObject({
    isOpen: true,
    data: { product: 'ACCOUNT', id: '7' },
    page: 'serviceHistory',
  })
  // The first row of the table above leads to `/main` after similar addresses; here the customer
  // stays on the list.
  closeProduct({})
  expect([getState().modal.isOpen, getState().routing.location.pathname]).toEqual([false, '/accountsMobile'])
})
