/*
 * Types an address letter by letter into two large forms and a search, and reports the median time
 * of a letter. For the forms it also tells how many fields were redrawn, read from the global set
 * `drawnFields`, to which the measured page adds a field's id whenever it is drawn.
 * `typeEverywhere` runs in the browser and returns plain data, from which `measure` makes the
 * text.
 */
import { measureInPage, median } from '../benchPage.mjs'

export const name =
  'One letter in forms of 100 described fields and in a search of 5,000 proposals, processor slowed four times'
export const target = '1 field redrawn, a search in at most 50 ms'

async function typeEverywhere() {
  const frame = () => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
  const type = async (selector, text) => {
    const field = document.querySelector(selector)
    field.focus()
    await frame()
    // Clearing comes after a frame, so that whatever the focus redraws is not counted.
    drawnFields.clear()
    const times = []
    for (let length = 1; length <= text.length; length++) {
      await frame()
      const options = { bubbles: true, inputType: 'insertText' }
      field.dispatchEvent(new InputEvent('beforeinput', options))
      field.setRangeText(text.slice(0, length), 0, field.value.length, 'end')
      const start = performance.now()
      field.dispatchEvent(new InputEvent('input', options))
      for (let task = 0; task < 5; task++) await undefined
      // Reading a size forces the browser to lay the page out now, which brings the cost of layout
      // into the time.
      document.body.getBoundingClientRect()
      times.push(performance.now() - start)
    }
    // The set gathers ids over the whole text, not for one letter. The typed field is left out
    // here and added again as `others + 1`, so if it alone was redrawn the report says 1.
    return { times, others: [...drawnFields].filter(id => id !== field.name).length }
  }
  const text = 'улица московская дом 2502'
  const requisite = await type('[name="requisite50"]', text)
  const field = await type('[name="field50"]', text)
  // The search field is looked up only after this button has opened the list and a frame has
  // passed.
  document.querySelector('[data-field="street"] button').click()
  await frame()
  return { requisite, field, search: await type('[role="combobox"][aria-controls]', text) }
}

export async function measure() {
  const { requisite, field, search } = await measureInPage('described', typeEverywhere)
  const typing = ({ times, others }) => `${others + 1} redrawn in ${median(times).toFixed(1)} ms`
  return `requisites ${typing(requisite)}, Form ${typing(field)}, search ${median(search.times).toFixed(0)} ms`
}
