/*
 * Measures how long the deposit calculator takes to answer one typed digit when there are 300
 * offers to choose from. `measure` builds and serves the client, answers the offers request with
 * the generated list, signs in, slows the processor and runs `typeDigits` in the page. The eight
 * times, four digits in each of two fields, come back to Node for the median and the maximum.
 */
import { median, signInAsAnna, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name =
  'A digit in the deposit calculator among 300 offers of up to 1,825 days, processor slowed four times'
export const target = '50 ms'

/**
 * The terms begin at 1 to 300 days and all end at 1825, so a period of 18 days lies within 18
 * offers, one of 182 within 182, and one of 1825 within all 300.
 */
const offers = Array.from({ length: 300 }, (_, index) => ({
  id: String(index),
  name: { id: String(index % 20), name: `Вклад ${index % 20}`, selectionSum: index % 4 === 0 },
  currency: { isoCode: 'RUR', name: 'Российский рубль' },
  minAmount: 1000 + index,
  maxAmount: 5_000_000 + index,
  depIrreducibleAmt: 10_000 * (index + 1),
  term: { term: `от ${index + 1} дней`, flexibleTerm: true, minTermDays: index + 1, maxTermDays: 1825 },
  rate: 10,
}))

/** From each digit's event until the page is drawn anew. */
async function typeDigits() {
  // `page.evaluate` sends this function to the browser as text, so it can use nothing from the
  // module around it.
  const times = []
  for (const name of ['selectedPeriod', 'amountValue']) {
    const field = document.querySelector(`[name="${name}"]`)
    field.focus()
    for (const data of '1825') {
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve, 100)))
      const options = { bubbles: true, inputType: 'insertText', data }
      field.dispatchEvent(new InputEvent('beforeinput', options))
      // `setRangeText` changes the value without firing an event, so the `input` event below has
      // to be sent by hand.
      field.setRangeText(data, field.value.length, field.value.length, 'end')
      const start = performance.now()
      field.dispatchEvent(new InputEvent('input', options))
      // Each await lets queued microtasks run, so that a redraw scheduled in one still falls
      // within the measured time.
      for (let task = 0; task < 5; task++) await undefined
      times.push(performance.now() - start)
    }
  }
  return times
}

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, url =>
      withPhone(async (page, devtools) => {
        await page.route(/v1\/deposits\/offers/, route => route.fulfill({ json: { result: true, list: offers } }))
        await page.goto(`${url}#/depositCalc`)
        await signInAsAnna(page)
        // This text joins the shortest and the longest term of the generated offers, so it shows
        // that they have arrived.
        await page.getByText('1—1825').waitFor()
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
        const times = await page.evaluate(typeDigits)
        return `${Math.round(median(times))} ms, the slowest ${Math.round(Math.max(...times))} ms`
      }),
    ),
  )
