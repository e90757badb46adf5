/*
 * Runs `ProductUpdater` for cards on a fake clock and follows a request for newer figures through
 * the countdown, the popup and the fetch. The component works on the app's store, so the tests
 * share its state.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { dataActions } from '@/core/data/dataSlice'
import { updateData } from '@/core/data/fetchData'
import { appStore, getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { popupService } from '@/platform/dialogs/popupService'
import { ProductUpdater } from './ProductUpdater'

beforeAll(loadAllTexts)
beforeEach(() => {
  // Fakes the date along with the timers, because the wait is worked out from `Date.now()`.
  vi.useFakeTimers({ now: new Date('2026-12-26T12:00:00Z') })
})
afterEach(() => {
  // Unmounts while the clock is still fake, so that timers cleared on unmount are the fake ones.
  cleanup()
  vi.useRealTimers()
})

/** Opens a page whose list was fetched `secondsAgo`, and may be fetched again after `interval` seconds. */
function open(secondsAgo: number, interval = 60) {
  const fetchData = vi.fn(async () => undefined)
  updateData(dataIds.CONFIGS, {
    productUpdateInfo: { updateProductByRequest: true, intervalReq: { cards: interval } },
    cardInfo: { forceUpdateProduct: true },
  })
  // The wait is the interval less this age: 60 - 20 leaves 40 seconds, and 60 - 100 leaves -40,
  // which lets the page fetch on opening.
  const lastModified = Date.now() - secondsAgo * 1000
  dataActions.fetchDataSuccess([{ id: dataIds.CARDS, result: { response: { list: [] }, lastModified } }])
  const page = (
    <Provider store={appStore}>
      <ProductUpdater productType="cards" fetchData={fetchData} />
    </Provider>
  )
  const view = render(page)
  return { fetchData, view, page }
}

const press = () => act(async () => screen.getByRole('button').click())
const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))
const dialogText = () => {
  const { isVisible, text } = getState().popup
  // Texts contain no-break spaces, which are evened out for the comparison. A hidden popup gives
  // false.
  return isVisible && render(text).container.textContent?.replaceAll('\u00a0', ' ')
}

test('a refresh that is too early starts a countdown, and follows by itself', async () => {
  const { fetchData } = open(20)
  await press()
  expect(fetchData).not.toHaveBeenCalled()
  // 40 seconds are left, and the countdown starts one above that.
  expect(dialogText()).toBe('Остатки будут обновлены через 41 секунду')
  expect(screen.getByRole('timer').textContent).toBe('00:41')
  // Cards and deposits share one control, so the press on cards shows here too.
  expect(getState().deposits.updateDisabledTimer).toBe(41)
  await pass(40)
  expect(screen.getByRole('timer').textContent).toBe('00:01')

  // Another message has replaced the countdown.
  const other = popupService.showAlert({ text: 'Другое' })
  // The 41st second ends the countdown: the list is fetched, and the other message stays open.
  await pass(1)
  expect(fetchData).toHaveBeenCalledExactlyOnceWith(true)
  expect(getState().popup.text).toBe('Другое')
  popupService.closePopup(other)
  expect(getState().cards).toMatchObject({ updateDisabledTimer: 0, refreshButtonIsPushed: false, isFetching: false })
})

test('a countdown goes on while its page is closed', async () => {
  const { fetchData, view, page } = open(0)
  await press()
  await pass(10)
  view.unmount()
  // Closing the page clears the timer but keeps the request, from which the reopened page resumes.
  expect(getState().cards).toMatchObject({ updateDisabledTimer: 0, refreshButtonIsPushed: true })
  await pass(20)
  render(page)
  // 30 of the 60 seconds have passed, so 30 remain, plus one.
  expect(screen.getByRole('timer').textContent).toBe('00:31')
  expect(getState().popup.isVisible).toBe(false)
  cleanup()
  await pass(60)
  // The wait is long over, so the pending request is met on opening, with a single forced fetch.
  await act(async () => render(page))
  expect(fetchData).toHaveBeenCalledExactlyOnceWith(true)
})

test('an old list is fetched when its page opens, and again at once on request', async () => {
  const { fetchData } = open(100)
  // Not forced, because a page with its own `fetchData` never forces the fetch on opening.
  expect(fetchData).toHaveBeenCalledExactlyOnceWith(false)
  await pass(1)
  // The mock leaves `lastModified` as it was, so the wait is still negative and no countdown is
  // needed.
  await press()
  expect(fetchData).toHaveBeenLastCalledWith(true)
  expect(getState().popup.isVisible).toBe(false)
})
