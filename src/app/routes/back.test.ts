/*
 * Runs the real route table through three ways back: the header's arrow, the `backbutton` event
 * and the browser's own step. The tests build a history with `move`, go back with `take`, then
 * compare the address in the store and often the number of the history step. The clock, the store
 * and the window's history are shared and not rebuilt between tests, so each test begins with a
 * move to `/main`.
 */
import { renderHook } from '@testing-library/react'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { givenAddress } from '@/core/address'
import { userActions } from '@/core/session/appSlice'
import { getState } from '@/core/store/store'
import { backButton } from '@/navigation/backButton'
import { setRoutes } from '@/navigation/menuSlice'
import { createRouteRegistry } from '@/navigation/routeRegistry'
import { useStepBack } from '@/navigation/stepBack'
import { coverFrameSteps, endStep, hasReturned, historyStep } from '@/platform/browserSteps'
import { createLayer, openLayer } from '@/platform/layers'
import { navigation } from '@/platform/navigation'
import { routeTable } from './table'

const registry = createRouteRegistry()
registry.register(routeTable)

/** Every page that has a header with an arrow. */
const pages = registry
  .getAllRoutes(getState())
  .filter(({ headerConfig, isMain }) => headerConfig?.middleComponent?.baseComponent === 'mobilePageHeader' && !isMain)

/**
 * Reads the address from the store and not from the window, so a step counts only when the store
 * has followed it.
 */
const place = () => {
  const { pathname, search } = getState().routing.location
  return pathname + search
}
const move = (address: string) => navigation.move(givenAddress(address))

/**
 * The time that the mocked `performance.now` gives. It isn't reset between tests, so a first press
 * can't fall too close to the last one of the test before.
 */
let now = 0

async function take(step: () => void) {
  // Two presses within half a second count as one.
  now += 1000
  step()
  // `history.back()` returns before the browser has made the step, so the result may be read only
  // after a wait.
  await new Promise(resolve => setTimeout(resolve, 10))
}

const ways = {
  arrow: () => backButton.goBack(),
  key: () => void document.dispatchEvent(new Event('backbutton')),
  browser: () => window.history.back(),
}
const everyWay = Object.entries(ways)

beforeAll(() => {
  userActions.authorizeSuccess()
  const all = registry.getAllRoutes(getState())
  setRoutes(all, all)
  backButton.initListeners()
})

beforeEach(() => {
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  move('/main')
})

test.each(everyWay)('the %s leads from every page to the one before it', async (_, step) => {
  // Failures are gathered, so that one run names every page that goes astray.
  const astray: string[] = []
  for (const { link } of pages) {
    move('/chat?from=1')
    // The number tells a real step back from a new step forward to the same address.
    const before = historyStep()
    move(link)
    await take(step)
    if (place() !== '/chat?from=1' || historyStep() !== before || !hasReturned()) astray.push(`${link}: ${place()}`)
  }
  // Without this, a filter that finds no pages would let the loop pass with nothing checked.
  expect(pages.length).toBeGreaterThan(90)
  expect(astray).toEqual([])
})

test('a page that was opened by itself leads to the one that the table sets, which takes its place', async () => {
  const astray: string[] = []
  for (const { link, headerConfig } of pages) {
    navigation.redirect(givenAddress(link))
    // Gives the entry number 0, as if the app had made no step before it. The number must still be
    // 0 after the arrow, which shows that the page was replaced and no entry was added.
    window.history.replaceState({ idx: 0 }, '')
    await take(ways.arrow)
    // A `backRoute` that is null or missing counts as `/`.
    const usual = headerConfig?.middleComponent?.props?.backRoute ?? '/'
    if (place() !== usual || historyStep() !== 0) astray.push(`${link}: ${place()}`)
  }
  expect(astray).toEqual([])
})

test.each(everyWay)(
  'the %s first closes what is open, then goes back in the form, then to the page before',
  async (_, step) => {
    move('/paymentBudget')
    // Rendering again with undefined takes the form's earlier step away, so the next press has to
    // leave the page. `form` is defined on the next line, which works because the function runs
    // only on a press.
    const stepBack = vi.fn(() => form.rerender(undefined))
    const form = renderHook((earlier: (() => void) | undefined) => useStepBack(earlier), { initialProps: stepBack })
    const close = vi.fn(() => remove())
    const remove = openLayer(createLayer(false), close)
    const seen = () => [close.mock.calls.length, stepBack.mock.calls.length, place()]

    // Nobody can tap the arrow under a window.
    await take(step === ways.arrow ? close : step)
    expect(seen()).toEqual([1, 0, '/paymentBudget'])
    await take(step)
    expect(seen()).toEqual([1, 1, '/paymentBudget'])
    await take(step)
    expect(seen()).toEqual([1, 1, '/main'])
    form.unmount()
  },
)

test.each(everyWay)('the %s passes over a signed form, and over the same page with another query', async (_, step) => {
  move('/news')
  move('/accountRequest')
  // Marks the form's step as ended. The history is now `/main`, `/news` and the ended form; two
  // entries of `/accounts` follow, and one press from the last must end at `/news`.
  endStep(historyStep())
  move('/accounts?from=1')
  move('/accounts')
  await take(step)
  // An empty step that only gives more time, since passing over several entries may take more than
  // one step of the browser.
  await take(() => undefined)
  expect(place()).toBe('/news')
})

test('a page that a link has opened in the place of a signed form is not passed over', async () => {
  move('/accountRequest')
  endStep(historyStep())
  // Leaves the ended form one entry ahead. The `pushState` below drops that entry and puts the
  // link's page in its position, where the old mark must not count any more.
  await take(ways.browser)
  // The browser makes the step of a link by itself, without a number.
  window.history.pushState(null, '', '#/news')
  // `pushState` sends no `popstate` by itself, so the event is sent by hand.
  window.dispatchEvent(new PopStateEvent('popstate'))
  move('/accounts')
  await take(ways.browser)
  expect(place()).toBe('/news')
})

test.each(everyWay)('the %s is heard after a frame has left steps of its own', async (_, step) => {
  move('/news')
  move('/paymentMyself')
  coverFrameSteps()
  const close = vi.fn(() => remove())
  const remove = openLayer(createLayer(false), close)
  await take(step === ways.arrow ? close : step)
  expect([close.mock.calls.length, place()]).toEqual([1, '/paymentMyself'])
  await take(step)
  expect(place()).toBe('/news')
})
