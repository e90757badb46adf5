/*
 * Measures how fast a long schedule is drawn once its data has arrived. The bank's answer is
 * replaced by one with 360 payments, so the time of the request doesn't count.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { signInAsAnna, withBank, withBuild, withPhone } from '../benchPage.mjs'

export const name = 'A schedule of 360 payments, 390 px wide'
export const target = '100 ms'

const mortgage = 'credit-2044'

/** From the end of the answer until the first payments are painted. */
const openSchedule = id =>
  new Promise(resolve => {
    let answered
    new PerformanceObserver(list => {
      // `??=` keeps the first matching answer. `responseEnd` and `performance.now()` count from
      // the same moment, so they can be subtracted.
      answered ??= list.getEntries().find(entry => entry.name.includes(`${id}/schedule`))?.responseEnd
    }).observe({ type: 'resource' })
    const look = () => {
      if (answered && document.body.textContent.includes('Оплачен'))
        setTimeout(() => resolve(performance.now() - answered))
      else requestAnimationFrame(look)
    }
    location.hash = `#/creditPays/${id}`
    requestAnimationFrame(look)
  })

/**
 * `Date.UTC` carries months over into years: index 12 gives 2021-01-15 and index 359 gives
 * 2049-12-15. The first 60 payments are repaid.
 */
const paymentsDataList = Array.from({ length: 360 }, (_, index) => ({
  paymentNumber: index + 1,
  endDate: new Date(Date.UTC(2020, index, 15)).toISOString().slice(0, 10),
  amount: '52740.00',
  repaid: index < 60 ? 'FULL' : 'NOT_PAID',
}))

export const measure = () =>
  withBuild('index.html', outDir =>
    withBank(outDir, url =>
      withPhone(async page => {
        const json = { pays: { common: { paymentsDataList } } }
        await page.route(`**/${mortgage}/schedule*`, route => route.fulfill({ json }))
        await page.goto(url)
        await signInAsAnna(page)
        await page.getByRole('heading', { name: 'Главная' }).waitFor()
        await wait(2000)
        // The function runs inside the page and can't see this module's variables, so the credit's
        // id is passed as an argument.
        return `open ${Math.round(await page.evaluate(openSchedule, mortgage))} ms after its answer`
      }),
    ),
  )
