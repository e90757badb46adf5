/*
 * Dispatches actions in batches of 2,000 and reports the median of the batches' mean times, with
 * the processor not slowed.
 */
import { measureInPage } from '../benchPage.mjs'

export const name = 'One dispatched action through the whole tree'
export const target = '30 µs'

function medianTime() {
  // The first of 21 batches only warms the code up; index 10 is the upper middle of the other 20.
  const times = Array.from({ length: 21 }, () => globalThis.timeOfDispatch(2000))
  return times.slice(1).sort((one, other) => one - other)[10]
}

export const measure = async () => `${(await measureInPage('dispatch', medianTime, 1)).toFixed(1)} µs`
