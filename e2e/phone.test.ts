/*
 * Runs the client inside the page that imitates a phone. One test works the imitated scanner; the
 * other measures whether the on-screen keyboard hides what the customer needs, on a low upright
 * window and then on a lower sideways one.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { codeField, openBank, sendCode, signIn, skipPinSetup } from './browser'

const bank = openBank()

test('the phone’s stand-ins scan, are cancelled and refuse as a phone does', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
  // A refusal is turned into its text, since a rejected promise would end the test.
  const scan = () => page.evaluate(() => globalThis.nativeBridge?.plugins.scanKit?.scan().catch(String))
  const press = (name: string) => page.getByRole('button', { name }).click()

  // The scan ends only when a button is pressed, so both must run together; awaiting the scan
  // first would wait for ever.
  expect((await Promise.all([scan(), press('Кофейня')]))[0]).toEqual({
    originalValue: expect.stringContaining('sbp'),
  })
  expect((await Promise.all([scan(), press('Отмена')]))[0]).toContain('Result from Scan kit is null')

  await press('Телефон')
  await page.getByLabel('Доступ к камере запрещен').check()
  // The refusal of the camera has to outlast a reload, and the scan then ends without any press.
  await page.reload()
  expect(await scan()).toBe('Illegal access')
})

/** Nothing lies over its upper and its lower edge: no keyboard, and no buttons that stick to the window. */
function isUncovered(element: Element) {
  // For an element from 100 to 140 the points lie at 102 and 138, halfway across. Outside the
  // window elementFromPoint gives null, which no element contains, so an element scrolled out of
  // sight fails too.
  const { left, right, top, bottom } = element.getBoundingClientRect()
  return [top + 2, bottom - 2].every(y => element.contains(document.elementFromPoint((left + right) / 2, y)))
}

test('on a small phone the keyboard covers neither the field in use nor the button below it', async () => {
  const page = await bank.open('phone', 'phone.html')
  await page.setViewportSize({ width: 360, height: 640 })
  const expectInSight = async (...elements: readonly Locator[]) => {
    await expect
      .poll(async () => {
        // An action, so that the offer of pushes is answered, whenever it comes.
        await page.getByText('⌫').hover({ trial: true })
        return Promise.all(elements.map(element => element.evaluate(isUncovered)))
      })
      .toEqual(elements.map(() => true))
  }
  const password = page.getByRole('textbox', { name: 'Пароль' })
  await password.focus()
  await expectInSight(password, page.getByRole('button', { name: 'Войти' }))

  await signIn(page)
  await skipPinSetup(page)
  // Going on before the sign-in has led to the main page could let that step replace the address
  // asked for next.
  await page.waitForURL(/main/)
  await page.goto(`${bank.url}phone.html#/paymentFPS`)
  const next = page.getByRole('button', { name: 'Далее' })
  await page.getByRole('textbox', { name: 'Телефон' }).fill('9005550104')
  await next.click()
  const sum = page.getByRole('textbox', { name: 'Сумма' })
  await sum.fill('100')
  await expectInSight(sum, next)

  // Its window has more lines above the code than any other.
  await page.getByRole('checkbox', { name: 'Включить переводы СБП' }).click()
  await page.getByRole('alertdialog').getByRole('button').last().click()
  await next.click()
  await sendCode(page, '0000')
  await expectInSight(
    codeField(page),
    page.getByText('Неверный код'),
    page.getByRole('button', { name: 'Подтвердить' }),
  )
  await page.setViewportSize({ width: 844, height: 390 })
  await sendCode(page, '0000')
  await expectInSight(codeField(page), page.getByText('Неверный код'))
})
