import { expect, test } from 'vitest'
import { openBank } from './browser'

const bank = openBank()

test('the phone’s stand-ins scan, are cancelled and refuse as a phone does', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
  const scan = () => page.evaluate(() => globalThis.nativeBridge?.plugins.scanKit?.scan().catch(String))
  const press = (name: string) => page.getByRole('button', { name }).click()

  expect((await Promise.all([scan(), press('Кофейня')]))[0]).toEqual({
    originalValue: expect.stringContaining('sbp'),
  })
  expect((await Promise.all([scan(), press('Отмена')]))[0]).toContain('Result from Scan kit is null')

  await press('Телефон')
  await page.getByLabel('Доступ к камере запрещён').check()
  await page.reload()
  expect(await scan()).toBe('Illegal access')
})
