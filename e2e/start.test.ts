import { expect, test } from 'vitest'
import { openBank } from './browser'

const bank = openBank()

test.each(['phone', 'desktop'] as const)(
  'a newcomer is greeted and comes to rest on the first page (%s)',
  async width => {
    const page = await bank.open(width)
    await page.getByRole('button', { name: 'Войти' }).waitFor()
    await page.locator('.app-loader--ready').waitFor({ state: 'detached' })
    expect(await page.title()).toBe('Тарвикбанк 3.3.69')
  },
)

test('the phone’s page starts behind its bridge and settings', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
})

test.each([
  { path: 'v1/auth/tokens', status: 503 },
  { path: 'v1/configs', body: '<html>Not the bank</html>', status: 200 },
])('a bank that can’t be reached is told of once, with a way to try again: %o', async fault => {
  bank.stand.faults.add(fault)
  const page = await bank.open()
  const retry = page.getByRole('button', { name: 'Повторить снова' })
  await retry.waitFor()
  expect(await page.getByRole('heading', { name: 'Ошибка соединения' }).count()).toBe(1)
  bank.stand.faults.clear()
  await retry.click()
  await page.getByRole('button', { name: 'Войти' }).waitFor()
})

test('a build without one of its settings says which', async () => {
  const page = await bank.open()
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
