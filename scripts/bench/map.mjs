/*
 * Measures a map of 2,000 points on a slowed phone: the longest script that holds up a frame while
 * the map is dragged, and the longest wait for a letter in its search. The points come from the
 * sandbox's generator and are given as the answer to the client's own request. `untilFilled` must
 * end before the processor is slowed and `watch` begins, so that filling the map does not count.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'A map of 2,000 points, 390 px wide, processor slowed four times'
export const target = '100 ms and 50 ms'

/** Notes how long each letter takes until it is painted, and each script that holds up a frame. */
function watch() {
  // The zeros are the result when nothing is slow enough to be reported, since `Math.max` of an
  // empty list is -Infinity.
  Object.assign(window, { letters: [0], scripts: [0] })
  new PerformanceObserver(list => {
    for (const { name, duration } of list.getEntries()) if (name === 'input') window.letters.push(duration)
  }).observe({ type: 'event', durationThreshold: 16 })
  // The browser reports only frames longer than 50 ms here, so a result of 0 means that no drag
  // caused such a frame.
  new PerformanceObserver(list => {
    for (const { scripts } of list.getEntries()) window.scripts.push(...scripts.map(({ duration }) => duration))
  }).observe({ type: 'long-animation-frame' })
}

/** Waits until no script has run for a second. The map fills in batches, and again when the customer is located. */
async function untilFilled(devtools) {
  await devtools.send('Performance.enable')
  const secondsOfScript = async () =>
    (await devtools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ScriptDuration').value
  // The metric is a running total in seconds, so two readings give the script time between them.
  // From 3.410 to 3.411 is 1 ms and counts as rest; from 3.410 to 3.450 is 40 ms and leads to
  // another try. After 60 tries, at least a minute, the measurement fails.
  for (let tries = 0; tries < 60; tries++) {
    const before = await secondsOfScript()
    await wait(1000)
    if ((await secondsOfScript()) - before < 0.002) return
  }
  throw new Error('The map never comes to rest')
}

const measureOn = (url, list) =>
  withPhone(async (page, devtools) => {
    // The route has to be in place before the page opens, or the first request would go to the
    // bank.
    await page.route('**/v1/points?*', route => route.fulfill({ json: { list } }))
    await page.goto(`${url}#/points`)
    await page.locator('.ryx-ymaps-cluster-block').first().waitFor({ state: 'attached' })
    await untilFilled(devtools)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await page.evaluate(watch)
    for (let drag = 0; drag < 4; drag++) {
      await page.mouse.move(60, 200)
      await page.mouse.down()
      // Twenty steps make the drag a series of moves, as a hand does, and not one jump.
      await page.mouse.move(280, 420, { steps: 20 })
      await page.mouse.up()
      await wait(600)
    }
    // Read before the typing starts, so that scripts of the search are not taken for scripts of a
    // drag.
    const script = await page.evaluate(() => Math.max(...window.scripts))

    await page.locator('.ryx-points').getByRole('textbox').focus()
    await wait(1500)
    for (const letter of 'садовая') {
      await page.keyboard.type(letter)
      await wait(300)
    }
    return { script, letter: await page.evaluate(() => Math.max(...window.letters)) }
  })

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, async (url, { load }) => {
      const { makePoints } = await load('/sandbox/map/points.ts')
      const { letter, script } = await measureOn(url, makePoints(2000))
      return `each letter of a search within ${Math.round(letter)} ms, the longest script of a drag ${Math.round(script)} ms`
    }),
  )
