import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { chromium } from 'playwright-core'
import { build, preview } from 'vite'
import { root } from '../packages.mjs'

export const name = 'The longest frame while 10,000 operations scroll, 390 px wide, processor slowed four times'
export const target = '50 ms'

/** Scrolls down and partly up again, as fast as a thumb does, and gives the time of the longest frame. */
async function longestFrame() {
  const frame = () => new Promise(resolve => requestAnimationFrame(resolve))
  let longest = 0
  let last = await frame()
  for (let step = 0; step < 400; step++) {
    scrollBy(0, step < 300 ? 100 : -100)
    const now = await frame()
    longest = Math.max(longest, now - last)
    last = now
  }
  return longest
}

export async function measure() {
  const outDir = mkdtempSync(`${tmpdir()}/bench-`)
  const shared = { root, logLevel: 'error' }
  const input = `${root}/scripts/bench/longList/index.html`
  await build({ ...shared, build: { outDir, emptyOutDir: true, rolldownOptions: { input } } })
  const server = await preview({ ...shared, build: { outDir }, preview: { port: 0 } })
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
    await page.goto(new URL('scripts/bench/longList/', server.resolvedUrls.local[0]).href)
    await page.getByRole('heading').first().waitFor()
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    // Whatever else runs on the machine only makes frames longer.
    const rounds = []
    for (let round = 0; round < 5; round++) rounds.push(await page.evaluate(longestFrame))
    return `${Math.round(Math.min(...rounds))} ms`
  } finally {
    await browser.close()
    await server.close()
    rmSync(outDir, { recursive: true, force: true })
  }
}
