import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

const seePage = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).first().waitFor()

/** Stands in for a phone whose shell hands over the links that open the app. */
const phoneBridge = `
  globalThis.nativeBridge = {
    isReady: true,
    plugins: {
      device: { id: 'phone' },
      universalLinks: { subscribe: listener => { globalThis.openFromOutside = url => listener({ url }) } },
    },
  }`

test('a link that opened the app waits for the sign-in, outlives a reload, and opens its page once', async () => {
  const page = await bank.open('phone')
  await page.route('**/native-bridge.js', route => route.fulfill({ contentType: 'text/javascript', body: phoneBridge }))
  await page.goto(`${bank.url}phone.html`)
  await page.getByRole('button', { name: 'Войти' }).waitFor()
  await page.evaluate(`openFromOutside('https://link.tarvikbank.example/#/deposits')`)
  await page.reload()
  await signIn(page)
  await seePage(page, 'Вклады')
  // A phone that has thrown the page out of its memory asks for the password again.
  await page.evaluate(() => localStorage.setItem('session', '0'))
  await page.goto(`${bank.url}phone.html`)
  await page.getByRole('textbox', { name: 'Пароль' }).fill('Tarvik2026')
  // A link opens its page once the header has its data. The event stream keeps the network from ever being idle.
  const headerData = page.waitForResponse(/v1\/users\/notifications/)
  await page.getByRole('button', { name: 'Войти' }).click()
  await seePage(page, 'Главная')
  await headerData
  await page.waitForTimeout(1000)
  expect(page.url()).toContain('#/main')
})
