/*
 * Runs the session timer on fake timers and notes what its listeners hear as short texts, where a
 * tick shows the rest of the session and the time before the warning, such as "3/1". Two tests
 * compare the order of these texts, and one moves the clock ahead of the timers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { SessionTimer } from './sessionTimer'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

function watched() {
  const timer = new SessionTimer()
  const events: string[] = []
  timer.subscribe('timerStart', () => events.push('start'))
  timer.subscribe('timerTick', () =>
    events.push(`${timer.sessionExpirationTime}/${timer.sessionExpirationTimeBeforeTimer}`),
  )
  timer.subscribe('timerStop', () => events.push('stop'))
  return { timer, events }
}

it('counts both times down and starts anew when the customer does something', () => {
  const { timer, events } = watched()
  timer.reinit(3, 1, true)
  timer.startSessionTimer()
  vi.advanceTimersByTime(2000)
  // Puts back 3/1 and moves the start, but sends no tick, so the next text is 2/0 a second later.
  timer.restart()
  vi.advanceTimersByTime(10_000)
  expect(events).toEqual(['start', '3/1', '2/0', '1/0', '2/0', '1/0', '0/0', 'stop'])
})

it('does not drift when its ticks come late', () => {
  const { timer } = watched()
  timer.reinit(60, 0, false)
  timer.startSessionTimer()
  // Moves the clock without firing a timer. The next tick finds 31 seconds gone and leaves 60 - 31
  // = 29.
  vi.setSystemTime(Date.now() + 30_000)
  vi.advanceTimersByTime(1000)
  expect(timer.sessionExpirationTime).toBe(29)
})

it('stops when it is told, when nothing is left and when a listener fails', () => {
  const { timer, events } = watched()
  timer.startSessionTimer()
  expect(events).toEqual(['start', '0/0', 'stop'])

  timer.reinit(60, 0, false)
  timer.startSessionTimer()
  timer.stopSessionTimer()
  vi.advanceTimersByTime(5000)
  expect(events.slice(3)).toEqual(['start', '60/0', 'stop'])

  timer.subscribe('timerTick', () => {
    throw new Error('listener')
  })
  timer.reinit(60, 0, false)
  timer.startSessionTimer()
  // Takes off the listener that throws, as it was added last. No tick follows, because the failed
  // one scheduled none.
  timer.unsubscribe('timerTick')
  vi.advanceTimersByTime(5000)
  expect(events.slice(6)).toEqual(['start', '60/0'])
})
