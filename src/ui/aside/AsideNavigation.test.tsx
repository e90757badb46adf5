/*
 * Renders the navigation with the real store and checks both layouts: a list beside the page and a
 * row of buttons on a phone. Clicks are judged by the modal page and the menu flag they leave in
 * the store.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { appActions } from '@/core/session/appSlice'
import { appStore, getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { type AsideNavItem, AsideNavigation } from './AsideNavigation'

const items: readonly AsideNavItem[] = [
  { name: 'Управление', ref: givenPage('manage'), mobile: true },
  { name: 'История', ref: givenPage('transactions'), pageParams: { id: 1 }, mobile: true },
  { name: 'Реквизиты', ref: 'details' },
  { name: 'Выписка', ref: givenPage('statement'), hidden: true, mobile: true },
]

/**
 * The store is filled before rendering, so the first output already has the right layout. Returns
 * the button texts in order.
 */
function draw(mobile: boolean) {
  const { app } = getState()
  appActions.setDeviceInfo({ ...app, mobile })
  // The part before the slash picks the current item: 'manage/setLimits' marks 'manage'.
  modalActions.setPage(givenPage('manage/setLimits'))
  render(
    <Provider store={appStore}>
      <AsideNavigation items={items} />
    </Provider>,
  )
  return screen.getAllByRole('button').map(({ textContent }) => textContent)
}

test('a list beside the page marks the current one and opens the others', () => {
  expect(draw(false)).toEqual(['Управление', 'История', 'Реквизиты'])
  fireEvent.click(screen.getByText('Управление'))
  // Clicking the current item must not reset the subpage to 'manage'.
  expect(getState().modal.page).toBe('manage/setLimits')
  expect(screen.getByText('Управление').getAttribute('aria-current')).toBe('page')
  fireEvent.click(screen.getByText('История'))
  expect(getState().modal).toMatchObject({ page: 'transactions', pageParams: { id: 1 } })
})

test('on a phone the chosen page fills the window', () => {
  // 'Реквизиты' lacks `mobile`, and 'Выписка' is hidden in both layouts.
  expect(draw(true)).toEqual(['Управление', 'История'])
  fireEvent.click(screen.getByText('История'))
  expect([getState().modal.page, getState().modalMenu.isOpen]).toEqual(['transactions', true])
  expect(screen.queryByRole('button')).toBeNull()
  // Unmounting closes the menu, so the flag doesn't leak into the next window.
  cleanup()
  expect(getState().modalMenu.isOpen).toBe(false)
})
