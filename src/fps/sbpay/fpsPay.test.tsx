/*
 * Checks that an intent to link an account is answered at most once, however the customer ends it.
 * Each case opens the page with its own token, acts, and then closes the page, which would itself
 * send an answer if the intent were still open. The opened addresses are compared with the
 * expected ones, and the cancel requests are counted.
 */
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { cleanup, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData, updateData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { openInAppBrowser } from '@/platform/device/systemBrowser'
import { popupService } from '@/platform/dialogs/popupService'
import { FpsPayForm } from './FpsPayForm'
import { linkToFpsPay } from './fpsPayLinks'
import { fpsPayTimer } from './fpsPayRedirect'

// Vitest lifts this above the imports, so the modules under test receive the mocked browser.
vi.mock('@/platform/device/systemBrowser')
beforeAll(loadAllTexts)

let post: MockInstance<typeof apiClient.post>
/**
 * Keeps the rest of the loaded configuration and replaces fpsPay as a whole, so an empty object
 * removes the return address.
 */
const configure = (fpsPay: object) =>
  updateData(dataIds.CONFIGS, { ...selectData(dataIds.CONFIGS)(getState()), fpsPay })

beforeEach(async () => {
  await signInAtSandbox()
  await fetchData([dataIds.CONFIGS, dataIds.USER_SERVICES])
  // Must follow the fetch, which would otherwise overwrite these settings with those of the
  // sandbox.
  configure({ returnUrlToSBPay: 'sbpay://{tokenIntentId}/{result}', docFillTimeout: 0.1 })
  post = vi.spyOn(apiClient, 'post')
  vi.spyOn(popupService, 'showAlert').mockResolvedValue(true)
  // The mocked module is shared by the cases, so calls left from an earlier one must not be
  // counted.
  vi.mocked(openInAppBrowser).mockClear()
})
afterEach(() => vi.restoreAllMocks())

const link = (token: string) => linkToFpsPay(token, { product: 'account-6605', fpsAgreement: true })
/**
 * For answers that come without an action of the test, such as that of the timer.
 */
const answered = () => vi.waitUntil(() => vi.mocked(openInAppBrowser).mock.calls.length, 5000)

test.each<[string, string, (token: string) => unknown, returns: string[], cancels: number]>([
  ['linked, by a double tap', 'a', token => Promise.all([link(token), link(token)]), ['sbpay://a%2Fok/success'], 0],
  ['refused', 'REFUSED', link, ['sbpay://REFUSED/failed'], 0],
  ['cancelled', 'b', () => fireEvent.click(screen.getByText('Отмена')), ['sbpay://b/failed'], 1],
  ['left', 'c', () => undefined, ['sbpay://c/failed'], 1],
  ['run out', 'd', token => [fpsPayTimer.restart(token), answered()][1], ['sbpay://d/failed'], 1],
  ['linked without a way back', 'e', token => [configure({}), link(token)][1], [], 0],
])('an intent that is %s gets one answer', async (_, token, act, returns, cancels) => {
  renderPage(<FpsPayForm />, `/fpsPay?tokenIntentId=${token}`)
  await screen.findByText('Отмена')
  await act(token)
  cleanup()
  // Leaving the page defers its answer to a microtask; this lets it run before the checks.
  await Promise.resolve()
  // Comparing the whole list catches a second answer as well as a wrong one.
  expect(vi.mocked(openInAppBrowser).mock.calls.flat()).toEqual(returns)
  expect(post.mock.calls.filter(([path]) => path.endsWith('/cancel'))).toHaveLength(cancels)
})
