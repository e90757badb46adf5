/*
 * Plays scrolling and touches on a bare element and checks where followFolding lets it rest.
 * Timers are faked, so the waiting time passes at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { getState } from '@/core/store/store'
import { headerActions } from '@/platform/header/headerSlice'
import { followFolding } from './foldingHeader'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

function foldingPage(height: number) {
  const low = document.createElement('div')
  // The test page has no layout, so the height that serves as the boundary is set by hand.
  Object.defineProperty(low, 'clientHeight', { value: height })
  headerActions.initHeader({ fullHeader: null, midHeaderBlock: null, bottomHeaderBlock: low })
  const page = document.createElement('div')
  const scroll = (top: number) => {
    page.scrollTop = top
    page.dispatchEvent(new Event('scroll'))
  }
  // Replaces smooth scrolling with one jump that still sends a scroll event, as followFolding
  // learns of movement from these.
  page.scrollTo = (options?: ScrollToOptions | number) => {
    if (typeof options === 'object') scroll(options.top ?? 0)
  }
  return { page, scroll }
}

test.each([
  { moves: [20], rest: 100, sticked: true },
  { moves: [90, 60], rest: 0, sticked: false },
  { moves: [150], rest: 150, sticked: true },
])('content moved to $moves over a header of 100 comes to rest at $rest', ({ moves, rest, sticked }) => {
  const { page, scroll } = foldingPage(100)
  const stop = followFolding(page)
  page.dispatchEvent(new Event('touchstart'))
  for (const top of moves) scroll(top)
  vi.advanceTimersByTime(1000)
  // A second has passed without movement, but the finger is still down, so the content must not
  // have slid yet.
  expect(page.scrollTop).toBe(moves.at(-1))
  page.dispatchEvent(new Event('touchend'))
  vi.advanceTimersByTime(1000)
  expect([page.scrollTop, getState().header.sticked]).toEqual([rest, sticked])
  stop()
  expect(getState().header.sticked).toBe(false)
})
