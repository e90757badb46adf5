/*
 * Tests the bell against the real store and texts, with only the deleting request replaced. `ring`
 * fills the store, draws the bell and returns its button, and the tests then check the badge, the
 * navigation, the deletion and the window of an operation.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import type { UserNotification } from '@/messaging/userNotifications'
import { NotificationBell } from './NotificationBell'

// The tests find the bell by its Russian label, so the texts must be there before the first
// render.
beforeAll(loadAllTexts)

/**
 * The store is shared by all tests, so each call replaces the list left by the one before. The
 * pattern matches only the start of the label, as a count may follow the title.
 */
function ring(list: readonly UserNotification[]) {
  updateData(dataIds.USER_NOTIFICATIONS, { list })
  render(
    <Provider store={appStore}>
      <NotificationBell />
    </Provider>,
  )
  return screen.getByRole('button', { name: /^Уведомления/ })
}

// The rows stand at the edges: no badge for 0, the exact number at 999, and the shortened form
// from 1000.
test.each([
  [0, ''],
  [999, '999'],
  [1000, '999+'],
])('%i notifications show “%s”', (count, badge) => {
  const bell = ring(Array.from({ length: count }, (_, number) => ({ id: `${number}` })))
  expect(bell.textContent).toBe(badge)
})

test('a notification opens the page that it is about, and the listed ones are deleted when the list is closed', async () => {
  const remove = vi.spyOn(apiClient, 'delete').mockResolvedValue({ result: true })
  fireEvent.click(
    ring([
      { id: '1', type: 'news', message: 'Новая <b>ставка</b>', attributes: { news_id: '5&6' } },
      { id: '2', type: 'credit_soon_pay', message: 'Скоро платёж', attributes: {} },
    ]),
  )
  // Neither row has a link inside it, so the tap below has to work through the row's own button.
  expect(screen.queryByRole('link')).toBeNull()
  fireEvent.click(screen.getByText('Новая <b>ставка</b>'))
  // The `&` in the id is encoded as `%26`; otherwise it would split the query into two parameters.
  expect(getState().routing.location).toMatchObject({ pathname: '/news', search: '?item=5%266' })
  // Both ids are sent although only the first row was tapped, and in a single request.
  expect(remove).toHaveBeenCalledExactlyOnceWith('v1/users/notifications', { data: { ids: ['1', '2'] } })
  // The badge goes only after the answer to the request, so the check has to wait.
  await waitFor(() => expect(screen.getByRole('button').textContent).toBe(''))
})

test('a notification about an operation opens it', async () => {
  vi.spyOn(apiClient, 'delete').mockResolvedValue({ result: true })
  const attributes = { doc_id: '17', redirect_fps_service: true }
  fireEvent.click(ring([{ id: '1', type: 'fpsNotify', message: 'Перевод получен', attributes }]))
  fireEvent.click(await screen.findByText('Перевод получен'))
  expect(getState().modal).toMatchObject({ isOpen: true, page: 'details', data: { id: '17', product: 'OPERATION' } })
})
