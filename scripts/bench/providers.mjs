/*
 * Times each letter of a search among 5,000 providers, from its event to the laid-out list.
 * `medians` runs in the browser, checks once that the search works, and then types the text and
 * deletes it again in six rounds. The lowest of the six medians is reported, because other work on
 * the machine only adds time.
 */
import { measureInPage } from '../benchPage.mjs'

export const name = 'One letter in the search of 5,000 providers, to the new list, processor slowed four times'
export const target = 'a median under 100 ms'

async function medians() {
  const frame = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
  while (!document.querySelector('.ryx-row')) await frame()
  const field = document.querySelector('input')
  field.focus()
  const show = async text => {
    await frame()
    const options = { bubbles: true, inputType: 'insertText' }
    field.dispatchEvent(new InputEvent('beforeinput', options))
    field.setRangeText(text, 0, field.value.length, 'end')
    const start = performance.now()
    field.dispatchEvent(new InputEvent('input', options))
    for (let task = 0; task < 5; task++) await undefined
    document.body.getBoundingClientRect()
    return performance.now() - start
  }
  const words = 'квартплата 12'
  const texts = [...words].map((_, index) => words.slice(0, index + 1))
  // This first search is not timed. It proves that typing changes the list, since an input that
  // did nothing would otherwise give very good times.
  await show(words)
  if (!document.querySelector('.ryx-row').textContent.includes('Квартплата')) throw new Error('Nothing was searched')
  const found = []
  for (let round = 0; round < 6; round++) {
    const times = []
    for (const text of [...texts, ...texts.toReversed()]) times.push(await show(text))
    // The 13 beginnings of the text, there and back, give 26 times, and index 13 is the upper
    // middle of them.
    found.push(times.sort((one, other) => one - other)[texts.length])
  }
  return found
}

export const measure = async () => `${Math.min(...(await measureInPage('providers', medians))).toFixed(0)} ms`
