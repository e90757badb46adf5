/*
 * Drives backButton through goBack and through "backbutton" events on the document, then reads the
 * outcome from the store: the path, the popup or the menu. The tests share one store, one history
 * and the time of the last press that backButton keeps, so a fake clock is moved on before each of
 * them.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { appActions, userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { device } from '@/platform/device/device'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { createLayer, openLayer, staysOpen } from '@/platform/layers'
import { sideMenuActions } from '@/platform/menus/sideMenuSlice'
import { routerHistory } from '@/platform/routerHistory'
import { backButton } from './backButton'
import { setRoutes } from './menuSlice'

beforeAll(() => {
  vi.useFakeTimers()
})
// 1000 ms is more than the 500 of pressTime, so the first press of a test isn't dropped as a
// repeat of the last press in the test before.
beforeEach(() => {
  vi.advanceTimersByTime(1000)
})
afterAll(() => {
  vi.useRealTimers()
})

/** Returns the question that is shown to the customer, and closes it. */
function question() {
  // Read before the popup is closed. Closing it leaves no question open for the checks that
  // follow.
  const { id, text } = getState().popup
  popupActions.closePopup(id)
  return JSON.stringify(text)
}

test('the open menu closes before anything else, and two quick presses count once', () => {
  routerHistory.push('/cards')
  sideMenuActions.openMenu()
  backButton.goBack()
  expect(getState().mobileMenu).toMatchObject({ isOpen: false, isWillOpen: true })
  // The fake clock hasn't moved since the first press, so 0 < 500 and this one is dropped.
  // Otherwise it would find the menu closed and could go on to the fallback.
  backButton.goBack({ fallback: '/history' })
  expect(getState().routing.location.pathname).toBe('/cards')
  vi.advanceTimersByTime(300)
  expect(getState().mobileMenu.isWillOpen).toBe(false)
})

test('a page opened by itself leads to the one it belongs to', () => {
  // With idx 0 there is no earlier page to return to, so goBack has to open the fallback.
  window.history.replaceState({ idx: 0 }, '')
  backButton.goBack({ fallback: '/history' })
  expect(getState().routing.location.pathname).toBe('/history')
})

test.each([
  ['backbutton', 'user/exit'],
  ['click', 'user/logout'],
])('on a phone’s main page %s asks %s', (event, key) => {
  vi.spyOn(device, 'isMobile').mockReturnValue(true)
  appActions.setDeviceInfo({ ...getState().app, mobile: true })
  userActions.authorizeSuccess()
  const routes = [{ path: 'main', link: '/main' }]
  setRoutes(routes, routes)
  routerHistory.push('/main')
  backButton.goBack({ event })
  expect(question()).toContain(key)
})

test('in the app the phone’s key asks before the sign-in whether to quit; an arrow of a page just leads back', () => {
  vi.spyOn(device, 'isMobile').mockReturnValue(true)
  vi.spyOn(device, 'isNative').mockReturnValue(true)
  appActions.checkLoginSessionFailure()
  routerHistory.push('/points')
  backButton.goBack({ event: 'backbutton' })
  expect(question()).toContain('user/exit')
  // Gets past pressTime, or the next goBack would be dropped as a repeat.
  vi.advanceTimersByTime(1000)
  window.history.replaceState({ idx: 0 }, '')
  // Without an event this doesn't count as the phone's key, so nothing is asked. No fallback is
  // given either, and the usual page before this one comes out as "/".
  backButton.goBack()
  expect(getState().popup.isVisible).toBe(false)
  expect(getState().routing.location.pathname).toBe('/')
})

test('a press that the phone reports twice closes one window and leaves the page', () => {
  backButton.initListeners()
  routerHistory.push('/cards')
  const dismiss = vi.fn(() => close())
  const close = openLayer(createLayer(false), dismiss)
  // The first report closes the layer. The second comes within 500 ms and is dropped before it
  // looks for a layer; it would find none and step back from the page.
  for (let report = 0; report < 2; report++) document.dispatchEvent(new Event('backbutton'))
  expect(dismiss).toHaveBeenCalledOnce()
  expect(getState().routing.location.pathname).toBe('/cards')
  expect(getState().popup.isVisible).toBe(false)
})

test('over a window that only its own buttons close, the key asks whether to quit', () => {
  backButton.initListeners()
  routerHistory.push('/cards')
  // staysOpen tells pressKey that the layer is still there. With no step to take back in a form,
  // it then asks about quitting instead of leaving the page.
  const close = openLayer(createLayer(false), () => staysOpen)
  document.dispatchEvent(new Event('backbutton'))
  close()
  expect(question()).toContain('user/exit')
  expect(getState().routing.location.pathname).toBe('/cards')
})
