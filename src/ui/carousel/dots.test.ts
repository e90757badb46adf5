/*
 * Walks the current index through rows of several lengths and checks the window of dots at each
 * step.
 */
import { expect, test } from 'vitest'
import { firstDot } from './Dots'

test.each([2, 7, 8, 9, 20, 60, 300])(
  'of %i slides the current one always has a dot, with a neighbour on each side',
  count => {
    const shown = Math.min(count, 7)
    let last = 0
    for (let current = 0; current < count; current++) {
      const first = firstDot(count, current)
      expect(first).toBeGreaterThanOrEqual(last)
      expect(first + shown).toBeLessThanOrEqual(count)
      expect(first).toBeLessThanOrEqual(Math.max(0, current - 1))
      // With 20 slides and current 5, the window has to reach index 6.
      expect(first + shown).toBeGreaterThan(Math.min(count - 1, current + 1))
      last = first
    }
  },
)
