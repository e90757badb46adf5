import { setTimeout as wait } from 'node:timers/promises'
import { barePage, median, withBank, withBuild, withPhone, withServer } from '../benchPage.mjs'

export const name = 'The main thread’s busy time until the first usable page, processor slowed four times'
export const target = '2.5 times the bare page'

const rounds = 5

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

async function usualTime(address) {
  const times = []
  for (let round = 0; round < rounds; round += 1) times.push(await busyTime(address))
  return median(times)
}

export async function measure() {
  const client = await withBuild('index.html', outDir => withBank(outDir, usualTime))
  const bare = await withBuild(barePage, outDir => withServer(outDir, address => usualTime(address + barePage)))
  return `${client.toFixed(0)} ms, ${(client / bare).toFixed(1)} times the ${bare.toFixed(0)} ms of a page with nothing but React, Redux and the router`
}
