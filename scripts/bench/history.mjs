/*
 * Measures two waits in a history of 10,000 operations: for the first rows after it is opened, and
 * for each letter typed in its search. `measure` puts the operations into the sandbox bank before
 * the customer signs in, and `measureOn` then opens the history, scrolls it to its end and types a
 * word. The processor is slowed only for the opening and the typing; signing in and scrolling run
 * at full speed.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { signInAsAnna, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'A history of 10,000 operations, 390 px wide, processor slowed four times'
export const target = '1000 ms and 100 ms'

const count = 10_000

/** From the tap until the first operations are on the screen. */
const openHistory = () =>
  new Promise(resolve => {
    const start = performance.now()
    const look = () => {
      if (document.querySelector('.ryx-operation')) resolve(performance.now() - start)
      else requestAnimationFrame(look)
    }
    location.hash = '#/operations'
    // The page is looked at once a frame, so the time can be about one frame longer than the rows
    // really took.
    requestAnimationFrame(look)
  })

/** Scrolls on until the whole history has been read; the last page of rows ends the list. */
async function readAll() {
  const page = document.querySelector('.ryx-content-wrapper')
  let height = 0
  // The list counts as read when its height has stayed the same for 20 looks 50 ms apart, about a
  // second. Any growth sets the count back to 0, so a page of rows that arrives late does not end
  // the reading too early.
  for (let still = 0; still < 20; still = page.scrollHeight === height ? still + 1 : 0) {
    height = page.scrollHeight
    page.scrollTop = height
    await new Promise(resolve => setTimeout(resolve, 50))
  }
  page.scrollTop = 0
}

/** Notes how long each letter takes until it is painted. */
function watchLetters() {
  // The 0 gives `Math.max` a number to return when no letter takes the 16 ms from which the
  // observer reports events; without it the result would be -Infinity.
  window.letters = [0]
  new PerformanceObserver(list => {
    for (const { name, duration } of list.getEntries()) if (name === 'input') window.letters.push(duration)
  }).observe({ type: 'event', durationThreshold: 16 })
}

const measureOn = (url, slowdown = 4) =>
  withPhone(async (page, devtools) => {
    const slow = rate => devtools.send('Emulation.setCPUThrottlingRate', { rate })
    await page.goto(url)
    await signInAsAnna(page)
    await page.getByRole('heading', { name: 'Главная' }).waitFor()
    // Lets the main page finish its own work, which would otherwise compete with the opening of
    // the history.
    await wait(2000)

    await slow(slowdown)
    const opening = await page.evaluate(openHistory)
    await slow(1)
    await page.evaluate(readAll)

    await page.getByRole('textbox', { name: 'Поиск по платежам' }).focus()
    await page.evaluate(watchLetters)
    await slow(slowdown)
    for (const letter of 'аптека') {
      await page.keyboard.type(letter)
      // The pause lets a letter be painted and its entry reach the observer before the next
      // letter, or before the maximum is read.
      await wait(300)
    }
    return { opening, letter: await page.evaluate(() => Math.max(...window.letters)) }
  })

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, async (url, { bank, load }) => {
      const { makeOperations } = await load('/sandbox/history/operations.ts')
      bank.operations.set('1001', makeOperations(new Date(), count))
      const { opening, letter } = await measureOn(url)
      return `open after ${Math.round(opening)} ms, each letter of a search within ${Math.round(letter)} ms`
    }),
  )
