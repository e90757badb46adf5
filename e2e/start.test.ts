/*
 * Checks how the client starts: on a new device, behind the phone's bridge, and when something it
 * needs is missing or broken. The failures are made in two places. Faults in the sandbox change
 * the bank's answers, while routes in the browser change or cut off the client's own files. The
 * tests with a fault that can be lifted then lift it and expect the retry to succeed.
 */
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

test.each(['phone', 'desktop'] as const)(
  'a new device shows the sign-in page, and the loader goes away (%s)',
  async width => {
    const page = await bank.open(width)
    await page.getByRole('button', { name: 'Войти' }).waitFor()
    await page.locator('.app-loader--ready').waitFor({ state: 'detached' })
    expect(await page.title()).toBe('Тарвикбанк')
    // Fetches the client's main script once more from inside the page to read its header; "br"
    // stands for Brotli.
    const packing = await page.evaluate(async () => {
      const script = document.querySelector<HTMLScriptElement>('script[type=module]')?.src ?? ''
      return (await fetch(script)).headers.get('content-encoding')
    })
    expect(packing).toBe('br')
  },
)

test('the phone’s page starts behind its bridge and settings', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
})

test.each([
  { path: 'v1/auth/tokens', status: 503 },
  { path: 'v1/configs', body: '<html>Not the bank</html>', status: 200 },
])('a bank that can’t be reached causes one message, with a button to try again: %o', async fault => {
  // The fault has to be in place before the page opens, because the very first requests should
  // meet it. A 200 with a web page for a body must be treated like the 503.
  bank.sandbox.faults.add(fault)
  const page = await bank.open()
  const retry = page.getByRole('button', { name: 'Повторить снова' })
  await retry.waitFor()
  expect(await page.getByRole('heading', { name: 'Ошибка соединения' }).count()).toBe(1)
  bank.sandbox.faults.clear()
  await retry.click()
  await page.getByRole('button', { name: 'Войти' }).waitFor()
})

test('a build without one of its settings says which', async () => {
  const page = await bank.open()
  // The real settings are fetched and a line that deletes one of them is added, so the others stay
  // valid. The route takes effect with the reload below.
  await page.route('**/build-settings.js', async route => {
    const script = await (await route.fetch()).text()
    await route.fulfill({
      contentType: 'text/javascript',
      body: `${script};delete globalThis.buildSettings.appLinkHost`,
    })
  })
  await page.reload()
  await page.getByText('Important global variable not defined: appLinkHost').waitFor()
  await page.getByRole('button', { name: 'Повторить' }).waitFor()
})

test('when code for customers fails to load, the client says so, and a new try works', async () => {
  // The icon gives the test a page that doesn't start the client, so the route can be set before
  // the client is loaded for the first time.
  const page = await bank.open('phone', 'favicon.svg')
  await page.route('**/assets/customer-*.js', route => route.abort())
  await page.goto(bank.url)
  await signIn(page)
  await page.getByRole('alertdialog').getByRole('button', { name: 'ОК', exact: true }).click()
  await page.unrouteAll()
  await signIn(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()

  // This time the customer is already signed in, so the code is missing during the start itself.
  // That brings the full-page message instead of an alert.
  await page.route('**/assets/customer-*.js', route => route.abort())
  await page.reload()
  await page.getByText('Не удалось открыть приложение').waitFor()
  await page.unrouteAll()
  await page.getByRole('button', { name: 'Повторить' }).click()
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
})
