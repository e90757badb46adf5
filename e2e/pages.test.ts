/*
 * Checks what surrounds the single pages: how an address survives the sign-in, how the customer
 * signs out, what is shown when a page's code cannot be fetched, and which security headers the
 * server sends. The tests run against one shared bank; missing code is imitated by aborting the
 * requests for its script files.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

const seeTitle = (page: Page, name: string) => page.getByRole('heading', { name }).first().waitFor()

test.each(['phone', 'desktop'] as const)(
  'an address opens after the sign-in that it leads to first (%s)',
  async width => {
    const page = await bank.open(width, '#/Limits?from=letter')
    await signIn(page)
    await seeTitle(page, 'Лимиты по переводам и платежам')
    expect(page.url()).toBe(`${bank.url}#/Limits?from=letter`)

    // An unknown address ends on the main page instead of an empty one.
    await page.goto(`${bank.url}#/nowhere`)
    await seeTitle(page, 'Главная')
  },
)

test('the customer signs out after a question', async () => {
  const page = await bank.open('phone', '#/bankServicesListMobile')
  await signIn(page)
  await page.getByRole('button', { name: 'Выйти' }).first().click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click()
  await page.getByRole('button', { name: 'Войти' }).waitFor()
})

test('a page whose code does not arrive says so, and the next one opens', async () => {
  const page = await bank.open()
  await page.route('**/MobileServiceHub*.js', route => route.abort())
  await signIn(page)
  await seeTitle(page, 'Главная')
  await page.goto(`${bank.url}#/bankServicesListMobile`)
  await page.getByText('Упс').waitFor()
  await page.goto(`${bank.url}#/limits`)
  await seeTitle(page, 'Лимиты по переводам и платежам')
})

test('a frame whose code did not arrive is fetched again by its button', async () => {
  const page = await bank.open()
  // Set before the sign-in, because the main page's code may be fetched as soon as it succeeds.
  await page.route('**/home-*.js', route => route.abort())
  await signIn(page)
  await page.getByText('Упс').waitFor()
  // The block must go before the button is pressed, or the second attempt would be aborted as
  // well.
  await page.unrouteAll()
  await page.getByRole('button', { name: 'Повторить снова' }).click()
  await seeTitle(page, 'Главная')
})

test.each(['', 'phone.html'])(
  'the page at "/%s" allows no inline script and no foreign frame around it',
  async path => {
    const { headers, text } = await fetch(bank.url + path).then(async page => ({
      headers: page.headers,
      text: await page.text(),
    }))
    // A real bank's server may send no policy, and a phone has no server.
    expect(text).toMatch(/Content-Security-Policy" content="[^"]*script-src[^"]*form-action/)
    // Browsers ignore frame-ancestors in a meta element, so that rule has to come in the header.
    // Without a header the list is empty and the next check fails; the one for script-src alone
    // would pass.
    const rules = headers.get('Content-Security-Policy')?.split('; ') ?? []
    expect(rules).toEqual(expect.arrayContaining(["default-src 'self'", "frame-ancestors 'self'"]))
    expect(rules.filter(rule => rule.startsWith('script-src'))).toEqual([])
    expect([headers.get('X-Content-Type-Options'), headers.get('Referrer-Policy')]).toEqual(['nosniff', 'same-origin'])
  },
)
