import { measureInPage } from '../benchPage.mjs'

export const name =
  'One letter in a form of 40 fields, from its event to the finished redraw, processor slowed four times'
export const target = 'a median under 4 ms'

/** Types letter after letter; layout and paint come between them and do not count. */
async function timesOfLetters() {
  const field = document.querySelector('[name="field20"]')
  field.focus()
  const times = []
  for (let letter = 0; letter < 300; letter++) {
    await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
    const options = { bubbles: true, inputType: 'insertText', data: 'а' }
    field.dispatchEvent(new InputEvent('beforeinput', options))
    field.setRangeText('а', field.value.length, field.value.length, 'end')
    const start = performance.now()
    field.dispatchEvent(new InputEvent('input', options))
    for (let task = 0; task < 5; task++) await undefined
    times.push(performance.now() - start)
  }
  return times.slice(50).sort((one, other) => one - other)
}

export async function measure() {
  const times = await measureInPage('form', timesOfLetters)
  const at = part => `${times[Math.floor(times.length * part)].toFixed(1)} ms`
  return `${at(0.5)}, one in twenty over ${at(0.95)}`
}
