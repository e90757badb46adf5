import { setTimeout as wait } from 'node:timers/promises'
import { barePage, median, withBank, withBuild, withPhone, withServer } from '../benchPage.mjs'

export const name = 'The main thread’s busy time until the first usable page, processor slowed four times'
export const target = '2.2 times'

const rounds = 7

/** The button is there, and nothing lies over it. */
function isUsable() {
  const button = document.querySelector('[type="submit"]')
  const { x, y, width, height } = button?.getBoundingClientRect() ?? {}
  return button?.contains(document.elementFromPoint(x + width / 2, y + height / 2))
}

const busyTime = address =>
  withPhone(async (page, devtools) => {
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    // Its own time on the processor: other work on the machine must not count.
    await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
    await page.goto(address, { waitUntil: 'commit' })
    while (!(await page.evaluate(isUsable))) await wait(100)
    const { metrics } = await devtools.send('Performance.getMetrics')
    const timeOf = wanted => metrics.find(({ name }) => name === wanted).value * 1000
    return timeOf('TaskDuration') - timeOf('DevToolsCommandDuration')
  })

/** Both pages are measured in turns, so that other work on the machine slows both alike. */
export const measure = () =>
  withBuild('index.html', clientDir =>
    withBank(clientDir, client =>
      withBuild(barePage, bareDir =>
        withServer(bareDir, async server => {
          const times = []
          for (let round = 0; round < rounds; round += 1)
            times.push({ client: await busyTime(client), bare: await busyTime(server + barePage) })
          const ratio = median(times.map(time => time.client / time.bare))
          const [clientTime, bareTime] = ['client', 'bare'].map(page =>
            median(times.map(time => time[page])).toFixed(0),
          )
          return `${ratio.toFixed(1)} times a page with nothing but React, Redux and the router (${clientTime} ms against ${bareTime} ms)`
        }),
      ),
    ),
  )
