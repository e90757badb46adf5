/*
 * Drives the component with made-up touch events and checks when it refreshes, how high its
 * indicator is and which moves it takes over from the browser. `showPage` draws it inside the
 * scrolling element that it looks for; without that class it would attach no listeners.
 */
import { render } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { PullToRefresh } from './PullToRefresh'

function showPage(onRefresh = vi.fn<(done: () => void) => void>()) {
  const { container } = render(
    <div className="ryx-content-wrapper">
      <PullToRefresh onRefresh={onRefresh}>
        <p>Карты</p>
      </PullToRefresh>
    </div>,
  )
  const content = container.querySelector('p') ?? container
  // Returns whether the component called `preventDefault`, which needs a cancelable event.
  const touch = (type: string, y = 0, x = 0) => {
    const event = new Event(type, { bubbles: true, cancelable: true })
    Object.assign(event, { touches: [{ screenX: x, screenY: y }] })
    content.dispatchEvent(event)
    return event.defaultPrevented
  }
  const pull = (distance: number, x = 0) => {
    touch('touchstart', 100)
    const isHeld = touch('touchmove', 100 + distance, x)
    touch('touchend')
    return isHeld
  }
  const height = () => container.querySelector<HTMLElement>('.ryx-ptr__indicator')?.style.minHeight
  return { page: container.firstElementChild ?? container, onRefresh, pull, height }
}

// At 140 px the resisted pull is 140 / 50 / 3.5 × 60 = 48, below the threshold of 50; at 150 px it
// is about 51.4.
it.each([
  [140, 0],
  [150, 1],
])('a pull of %i px refreshes %i times', (distance, times) => {
  const { onRefresh, pull } = showPage()
  expect(pull(distance)).toBe(true)
  expect(onRefresh).toHaveBeenCalledTimes(times)
})

it('refreshes until the owner is done, and ignores further pulls meanwhile', () => {
  const { onRefresh, pull, height } = showPage()
  pull(200)
  pull(200)
  expect(onRefresh).toHaveBeenCalledOnce()
  expect(height()).toBe('50px')
  // Calls the `done` that the component passed to `onRefresh`, which ends the refresh.
  onRefresh.mock.lastCall?.[0]()
  expect(height()).toBe('0px')
  pull(200)
  expect(onRefresh).toHaveBeenCalledTimes(2)
})

it('ignores touches that move up or sideways or begin on a scrolled page', () => {
  const { page, onRefresh, pull } = showPage()
  expect(pull(-50)).toBe(false)
  // 170 px sideways outweigh 160 px down.
  expect(pull(160, 170)).toBe(false)
  page.scrollTop = 10
  expect(pull(200)).toBe(false)
  expect(onRefresh).not.toHaveBeenCalled()
})
