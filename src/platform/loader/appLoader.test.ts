/*
 * Checks the loader queue and the overlay's state together on a fake clock, so that each delay can
 * be hit to the millisecond. The queue belongs to the module and outlives a test, so loaders have
 * to be closed and their timers run out before the next test starts.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { AppLoader } from './appLoader'

const overlay = () => {
  const { isVisible, type } = getState().appLoader
  return isVisible ? type : null
}

beforeEach(() => {
  vi.useFakeTimers()
})

afterEach(async () => {
  // This reaches only loaders opened without an id; tests that use ids close those themselves.
  for (let loaders = 0; loaders < 9; loaders += 1) void AppLoader.hideLoader()
  // Covers the minimum time, the fade and the finish delay: 1800 + 300 + 1000 = 3100 ms.
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
})

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

describe('the overlay', () => {
  it('does not flash for a short wait', async () => {
    AppLoader.showPageLoader('page')
    expect(getState().appLoader.isPageLoaded).toBe(false)
    await pass(299)
    await AppLoader.hidePageLoader('page')
    await pass(300)
    expect(getState().appLoader).toMatchObject({ isReady: false, isPageLoaded: true })
  })

  it('does not come up when one short wait has followed another beside the page’s own', async () => {
    AppLoader.showPageLoader('first')
    AppLoader.showLocalLoader('data')
    await pass(100)
    AppLoader.showPageLoader('second')
    // The second loader takes over the first one's timer and opening time, so at 200 ms it counts
    // as 200 ms old. Closing it then cancels the timer that would have shown the overlay at 300
    // ms.
    void AppLoader.hidePageLoader('first')
    await pass(100)
    void AppLoader.hidePageLoader('second')
    void AppLoader.hideLoader('data')
    await pass(1000)
    expect(getState().appLoader.isReady).toBe(false)
  })

  it('stays for 1,500 ms once it has come up', async () => {
    AppLoader.showPageLoader('page')
    await pass(1000)
    expect(overlay()).toBe('PAGE')
    const closed = AppLoader.hidePageLoader('page')
    // The minimum of 1800 ms counts from the opening, 300 ms before the overlay is prepared: 1000
    // + 799 is one short of it.
    await pass(799)
    expect(overlay()).toBe('PAGE')
    await pass(1)
    await closed
    expect(overlay()).toBe(null)
  })

  it('leaves at once for a dialog, unless something is still being loaded', async () => {
    AppLoader.showPageLoader('done')
    AppLoader.showPageLoader('working')
    await pass(500)
    void AppLoader.hidePageLoader('done')
    AppLoader.clearTheWay()
    await pass(400)
    expect(overlay()).toBe('PAGE')
    void AppLoader.hidePageLoader('working')
    // The loader is marked as closing before `hidePageLoader` first waits, so this call already
    // finds it.
    AppLoader.clearTheWay()
    await pass(400)
    expect(overlay()).toBe(null)
  })

  it('goes over to the page loader when the main loader closes', async () => {
    AppLoader.showMainLoader(true)
    AppLoader.showPageLoader('page')
    await pass(2000)
    expect(overlay()).toBe('MAIN')
    void AppLoader.hideLoader()
    // 50 ms until the main loader is removed, 300 ms of fading and 50 ms until the page loader
    // appears.
    await pass(400)
    expect(overlay()).toBe('PAGE')
    await AppLoader.hideLoader('nobody opened this')
    expect(overlay()).toBe('PAGE')
    void AppLoader.hidePageLoader('page')
  })

  it('keeps showing the main loader when a page loader opened earlier comes due', async () => {
    AppLoader.showPageLoader('page')
    await pass(100)
    AppLoader.showMainLoader(true)
    // The page loader's timer fires at 300 ms, but finds a more important loader open and does
    // nothing.
    await pass(300)
    expect(overlay()).toBe('MAIN')
    void AppLoader.hidePageLoader('page')
  })

  it('stays when a new wait begins while the last one fades', async () => {
    AppLoader.showMainLoader(true)
    await pass(3000)
    void AppLoader.hideMainLoader()
    // The fade began at 3050 ms and would reset the state at 3350 ms; the new loader cancels that
    // step.
    await pass(100)
    AppLoader.showMainLoader(true)
    await pass(1000)
    expect(overlay()).toBe('MAIN')
  })

  it('leaves when a sign-out has begun while the start was closing its loader', async () => {
    AppLoader.showMainLoader(true)
    await pass(500)
    void AppLoader.hideMainLoader()
    AppLoader.showMainLoader()
    // Both main loaders lack an id. The one not yet closing is taken, or it would stay open for
    // good.
    void AppLoader.hideLoader()
    await pass(5000)
    expect(overlay()).toBe(null)
  })

  it('closes one loader once, however often it is asked to', async () => {
    AppLoader.showPageLoader('first')
    await pass(400)
    void AppLoader.hidePageLoader('first')
    // Finds the same loader again, not the second one, which has another id.
    void AppLoader.hidePageLoader('first')
    AppLoader.showPageLoader('second')
    await pass(3000)
    expect(overlay()).toBe('PAGE')
    void AppLoader.hidePageLoader('second')
  })
})

it('waits for all of the page’s data, whatever becomes of it, and for nothing when there is none', async () => {
  const other = AppLoader.fetchPageData(new Promise(resolve => setTimeout(resolve, 1000)))
  let settled = false
  void other.then(() => {
    settled = true
  })
  await pass(500)
  // Shares its id with the request above, but closes its own loader object and so leaves the other
  // open.
  await AppLoader.fetchPageData()
  await AppLoader.fetchPageData([Promise.reject(new Error('no')), Promise.resolve(), 'not awaitable'])
  expect(settled).toBe(false)
  // The request settles at 1000 ms, but its loader stays until 1800 ms, which is 500 + 1300.
  await pass(1300)
  expect(settled).toBe(true)
})
