/*
 * Tests the map of offices and cash machines: clusters, balloons, a change of layout, and a map
 * script from another host. The first two tests use the shared bank's own site, while the last
 * builds a changed copy of the client in a temporary folder and serves it with the same sandbox.
 * The map draws and regroups in its own time, so the tests wait for its elements or poll them
 * before they go on.
 */
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { serveSandbox } from '@sandbox/serveSandbox'
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { openBank, widths } from './browser'

const bank = openBank()

const search = (page: Page, text: string) => page.locator('.ryx-points').getByRole('textbox').fill(text)

test('on a phone the points at one address open from their cluster', async () => {
  const page = await bank.open('phone')
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.getByRole('link', { name: 'Офисы и банкоматы' }).click()
  await page.locator('.ryx-ymaps-cluster-block').first().waitFor({ state: 'attached' })
  // First the map moves to the customer by itself, which would interfere with the search.
  await page.locator('#yandexMap path').waitFor({ state: 'attached' })
  await search(page, 'Отделение Сиреневая 122')
  await page.locator('[data-id="1"]').click()
  await page.getByText('Пн-Пт 09:00 - 18:00').waitFor()
  // One call gives three clicks in a row, to bring the map closer to the chosen point.
  await page.getByRole('button', { name: 'Приблизить' }).click({ clickCount: 3 })
  const clusters = page.locator('.ryx-ymaps-cluster-block')
  // Clusters regroup while the map zooms, so their labels are polled until a single one is left
  // that says 3. The list it opens must then have 3 entries.
  await expect.poll(() => clusters.allTextContents(), { timeout: 60_000 }).toEqual(['3'])
  await clusters.click()
  await expect.poll(() => page.locator('.ryx-points__list li').count(), { timeout: 60_000 }).toBe(3)
})

test('a window that is narrowed with a balloon open gets a new map, and no error', async () => {
  const page = await bank.open('desktop', '#/points')
  const errors: Error[] = []
  // Collects uncaught exceptions of the page. They would not fail the test by themselves, so the
  // list is compared with an empty one at the end.
  page.on('pageerror', error => errors.push(error))
  await page.locator('#yandexMap path').waitFor({ state: 'attached' })
  await search(page, 'кафе')
  await page.getByRole('button', { name: /у кафе.*км/ }).click()
  await page.locator('.ryx-ymaps-balloon').waitFor()
  // The width changes without a reload, so the running page has to swap its layout, and the map
  // with it, while the balloon is open.
  await page.setViewportSize(widths.phone.viewport)
  await page.locator('.ryx-points__sheet').waitFor()
  await page.locator('.ryx-ymaps-cluster-block').first().waitFor({ state: 'attached' })
  // The old map's timers would have run by then.
  await page.waitForTimeout(500)
  expect(await page.locator('.ryx-ymaps-balloon').count()).toBe(0)
  expect(errors).toEqual([])
})

test('the map comes from the host of the setting, and the page allows it', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'client-'))
  await cp('dist/client', folder, { recursive: true })
  const settings = await readFile(`${folder}/build-settings.js`, 'utf8')
  // A string pattern replaces just the first match, so the setting lands right after the first
  // brace of the file.
  await writeFile(`${folder}/build-settings.js`, settings.replace('{', '{ "mapsHost": "https://maps.example",'))
  const front = await readFile(`${folder}/index.html`, 'utf8')
  // The page's policy must name the same host as the setting, or the browser would refuse to run
  // the script.
  await writeFile(`${folder}/index.html`, front.replace('script-src', 'script-src https://maps.example'))
  const script = await readFile(`${folder}/maps.js`)
  // With the local script gone from the copy, a map can appear only if the script came from the
  // other host, which the route below answers.
  await rm(`${folder}/maps.js`)
  const site = await serveSandbox(0, bank.sandbox, folder)
  // Runs when the test ends, passed or failed. The site is closed before the folder it serves is
  // deleted.
  onTestFinished(() => site.close().then(() => rm(folder, { recursive: true })))

  const page = await bank.open('desktop')
  await page.route('https://maps.example/2.1/*', route =>
    route.fulfill({ body: script, contentType: 'text/javascript' }),
  )
  // The service gets the balloons as markup.
  await page.route(/v1\/points(\?|$)/, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replace('«Чай & Кофе»', '<b>«Чай & Кофе»</b>') })
  })
  await page.goto(`${site.url}#/points`)
  await page.locator('.ryx-ymaps-cluster-block').first().waitFor({ state: 'attached' })
  await search(page, 'кафе')
  await page.getByRole('button', { name: /у кафе.*км/ }).click()
  // `hasText` compares text, not markup. The tags must be readable as characters in the header; if
  // they were rendered as bold type, the text would lack them and the wait would time out.
  await page.locator('.ryx-ymaps-balloon__header', { hasText: '<b>«Чай & Кофе»</b>' }).waitFor()
})
