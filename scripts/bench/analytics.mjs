/*
 * Measures how fast the analytics show the operations of a category. The bank's operations are
 * replaced before the page is opened, then the client signs in, goes to the analytics and gets the
 * tap.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { signInAsAnna, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'The analytics of 1,000 operations, 390 px wide, processor slowed four times'
export const target = '100 ms'

/** From the tap on the largest category until its operations are painted. */
const tapCategory = () =>
  new Promise(resolve => {
    const start = performance.now()
    const look = () => {
      // A frame's callback runs before that frame is painted, so the clock is read in a timeout
      // after it.
      if (document.querySelector('.ryx-operation')?.checkVisibility({ visibilityProperty: true }))
        setTimeout(() => resolve(performance.now() - start))
      else requestAnimationFrame(look)
    }
    document.querySelector('.content button.ryx-row__inner').click()
    requestAnimationFrame(look)
  })

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, async (url, { bank, load }) => {
      const { makeOperations } = await load('/sandbox/history/operations.ts')
      // All of them within the months that one request brings.
      const step = 2.5 * 60 * 60 * 1000
      // The operations lie 2.5 hours apart: the last is 999 × 2.5 = 2,497.5 hours old, about 104
      // days.
      const crowded = makeOperations(new Date(), 1000).map((operation, index) => {
        const date = new Date(Date.now() - index * step).toISOString().slice(0, 19)
        return { ...operation, date, docDate: date, status: 'processed' }
      })
      bank.operations.set('1001', crowded)
      return withPhone(async (page, devtools) => {
        await page.goto(url)
        await signInAsAnna(page)
        await page.getByRole('heading', { name: 'Главная' }).waitFor()
        await page.goto(`${url}#/analytics`)
        await page.locator('.ryx-donut-mark').first().waitFor()
        await wait(2000)
        // Slowed only after the page has loaded and settled, so that loading neither takes longer
        // nor runs into the measurement.
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
        return `a category is drawn ${Math.round(await page.evaluate(tapCategory))} ms after the tap`
      })
    }),
  )
