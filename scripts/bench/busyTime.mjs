import { setTimeout as wait } from 'node:timers/promises'
import { createServer } from 'vite'
import { pageOf, withBuild, withPhone, withServer } from '../benchPage.mjs'
import { root } from '../packages.mjs'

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
    await devtools.send('Performance.enable')
    await page.goto(address, { waitUntil: 'commit' })
    while (!(await page.evaluate(isUsable))) await wait(100)
    const { metrics } = await devtools.send('Performance.getMetrics')
    const timeOf = wanted => metrics.find(({ name }) => name === wanted).value * 1000
    return timeOf('TaskDuration') - timeOf('DevToolsCommandDuration')
  })

async function median(address) {
  const times = []
  for (let round = 0; round < rounds; round += 1) times.push(await busyTime(address))
  return times.sort((one, other) => one - other)[Math.floor(rounds / 2)]
}

/** Serves the client with a bank behind it. */
async function withBank(outDir, use) {
  const sources = await createServer({ root, logLevel: 'error', server: { middlewareMode: true, ws: false } })
  const { serveStand } = await sources.ssrLoadModule('/stand/serveStand.ts')
  const bank = await serveStand(0, undefined, outDir)
  try {
    return await use(bank.url)
  } finally {
    await bank.close()
    await sources.close()
  }
}

export async function measure() {
  const client = await withBuild('index.html', outDir => withBank(outDir, median))
  const bare = await withBuild(pageOf('bare'), outDir =>
    withServer(outDir, address => median(address + pageOf('bare'))),
  )
  return `${client.toFixed(0)} ms, ${(client / bare).toFixed(1)} times the ${bare.toFixed(0)} ms of a page with nothing but React, Redux and the router`
}
