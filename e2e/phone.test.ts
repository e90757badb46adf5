import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { codeField, openBank, signIn, skipPinSetup } from './browser'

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

test('on a small phone the keyboard covers neither the field in use nor the button below it', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.setViewportSize({ width: 360, height: 640 })
  const expectInSight = async (...elements: readonly Locator[]) => {
    await page.getByText('⌫').waitFor()
    await expect
      .poll(async () => {
        const boxes = await Promise.all(elements.map(element => element.boundingBox()))
        const room = await page.evaluate(() => window.visualViewport?.height ?? 0)
        return boxes.every(box => box && box.y >= 0 && box.y + box.height <= room)
      })
      .toBe(true)
  }
  const password = page.getByRole('textbox', { name: 'Пароль' })
  await password.focus()
  await expectInSight(password, page.getByRole('button', { name: 'Войти' }))

  await signIn(page)
  await skipPinSetup(page)
  await page.waitForURL(/main/)
  await page.goto(`${bank.url}phone.html#/paymentMyself?from=card-4417&to=deposit-1520`)
  const sum = page.getByRole('textbox', { name: 'Сумма' })
  await sum.fill('100')
  await expectInSight(sum, page.getByRole('button', { name: 'Далее' }))

  await page.getByRole('button', { name: 'Далее' }).click()
  await codeField(page).fill('1234')
  await expectInSight(codeField(page), page.getByRole('button', { name: 'Подтвердить' }))
})
