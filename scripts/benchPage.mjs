import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { chromium } from 'playwright-core'
import { build, createServer, preview } from 'vite'
import { root } from './packages.mjs'
import { precompress } from './precompress.mjs'

const shared = { root, logLevel: 'error' }
/** React, Redux and the router alone, to compare the client with. */
export const barePage = 'scripts/bench/bare/index.html'

/** Builds a page for production, passes its folder to `use`, and removes the folder afterwards. */
export async function withBuild(page, use, plugins = []) {
  const outDir = mkdtempSync(`${tmpdir()}/bench-`)
  try {
    await build({
      ...shared,
      plugins,
      build: { outDir, emptyOutDir: true, rolldownOptions: { input: `${root}/${page}` } },
    })
    await precompress(outDir)
    return await use(outDir)
  } finally {
    rmSync(outDir, { recursive: true, force: true })
  }
}

/** Serves a built folder without a bank. */
export async function withServer(outDir, use) {
  const server = await preview({ ...shared, build: { outDir }, preview: { port: 0 } })
  try {
    return await use(server.resolvedUrls.local[0])
  } finally {
    await server.close()
  }
}

/** Serves the client with a bank behind it, whose records a measurement may change. */
export async function withBank(outDir, use) {
  const sources = await createServer({
    root,
    logLevel: 'error',
    server: { middlewareMode: true, ws: false, watch: null },
  })
  const { serveSandbox } = await sources.ssrLoadModule('/sandbox/serveSandbox.ts')
  const bank = await serveSandbox(0, undefined, outDir)
  try {
    return await use(bank.url, { bank: bank.sandbox.bank, load: path => sources.ssrLoadModule(path) })
  } finally {
    await bank.close()
    await sources.close()
  }
}

/** Opens an empty page on a phone that has no stored data. */
export async function withPhone(use) {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM })
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })
    return await use(page, await page.context().newCDPSession(page))
  } finally {
    await browser.close()
  }
}

export const median = times => times.toSorted((one, other) => one - other)[Math.floor(times.length / 2)]

export async function signInAsAnna(page) {
  await page.getByRole('textbox', { name: 'Логин' }).fill('anna')
  await page.getByRole('textbox', { name: 'Пароль' }).fill('Tarvik2026')
  await page.getByRole('button', { name: 'Войти' }).click()
}

/** Milliseconds from the start of the page until the element is there, shows the text, and nothing lies over it. */
export async function timeUntilUsable(page, selector, text) {
  const time = await page.waitForFunction(
    ([wanted, shown]) => {
      const element = document.querySelector(wanted)
      if (!element?.textContent.includes(shown)) return false
      const { x, y, width, height } = element.getBoundingClientRect()
      return element.contains(document.elementFromPoint(x + width / 2, y + height / 2)) && performance.now()
    },
    [selector, text],
    { polling: 'raf' },
  )
  return time.jsonValue()
}

const measuredPage = 'scripts/bench/page.html'
const withCodeOf = folder => ({
  name: 'measured-page',
  transformIndexHtml: { order: 'pre', handler: markup => markup.replace('FOLDER', folder) },
})

/** Runs a function in the page that a folder of `bench` draws, with the processor slowed down. */
export const measureInPage = (folder, run, slowdown = 4) =>
  withBuild(
    measuredPage,
    outDir =>
      withServer(outDir, address =>
        withPhone(async (page, devtools) => {
          await page.goto(address + measuredPage)
          await page.locator('#page > *').first().waitFor()
          await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
          return page.evaluate(run)
        }),
      ),
    [withCodeOf(folder)],
  )
