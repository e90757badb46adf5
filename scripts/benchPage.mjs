import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { chromium } from 'playwright-core'
import { build, preview } from 'vite'
import { root } from './packages.mjs'

/** Builds a page of `bench` as customers get it and runs a function in it, on a phone with a slow processor. */
export async function measureInPage(folder, run) {
  const outDir = mkdtempSync(`${tmpdir()}/bench-`)
  const shared = { root, logLevel: 'error' }
  const input = `${root}/scripts/bench/${folder}/index.html`
  await build({ ...shared, build: { outDir, emptyOutDir: true, rolldownOptions: { input } } })
  const server = await preview({ ...shared, build: { outDir }, preview: { port: 0 } })
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
    await page.goto(new URL(`scripts/bench/${folder}/`, server.resolvedUrls.local[0]).href)
    await page.locator('#page > *').first().waitFor()
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return await page.evaluate(run)
  } finally {
    await browser.close()
    await server.close()
    rmSync(outDir, { recursive: true, force: true })
  }
}
