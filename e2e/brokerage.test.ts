/*
 * Follows a brokerage account from its window to a security, back and through a top-up, and
 * separately checks that an embedded calculator's frame grows. The top-up is compared both in the
 * sandbox and on the page.
 */
import { expect, test } from 'vitest'
import { choose, dialogOf, openBank, sign, signIn } from './browser'

const bank = openBank()

test('from an account to a security and back, then a top-up that is tapped twice and made once', async () => {
  const page = await bank.open('desktop')
  const press = (name: string) => dialogOf(page).getByRole('button', { name }).first().click()
  await signIn(page)
  await page.getByRole('button', { name: 'Инвестиции' }).click()
  await press('Ценные бумаги')
  await press('Северсвет')
  await dialogOf(page).getByText('RU000A0TRV11').waitFor()
  await page.goBack()
  await press('Пополнить счет')

  await choose(page, 'Источник списания', 'Текущий счет')
  await page.getByRole('textbox', { name: 'Сумма' }).fill('1234,56')
  // Slows the first transfer only, so that the second click of the double click comes while it is
  // still under way.
  bank.sandbox.faults.add({ path: 'v1/transfers/brokerageAccount', delay: 500, times: 1 })
  await page.getByRole('button', { name: 'Далее' }).dblclick()
  await sign(page)
  // The account held 12,450.30 before, so one transfer of 1,234.56 gives 13,684.86; two would give
  // 14,919.42.
  await expect.poll(() => bank.sandbox.bank.productsOf('1001').brokerageAccounts[0]?.currentRest).toBe('13684.86')
  await page.getByRole('button', { name: 'Готово' }).click()
  // The button shows 84,000 more than the money alone.
  await page.getByRole('button', { name: 'Инвестиции' }).getByText('97 684,86').waitFor()

  await page.goto(`${bank.url}#/broker/operations`)
  await page.getByText('1 234,56 ₽').click()
  await dialogOf(page).getByRole('link', { name: 'Распечатать' }).waitFor()
})

test('the car calculator’s frame grows with its page', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await page.getByRole('link', { name: 'Оформить полис КАСКО' }).click()
  const calculator = page.frameLocator('#appIframe')
  await calculator.getByText('dataStylePrimaryDarkColor = 1414A5').waitFor()
  const height = () => page.locator('#appIframe').evaluate(frame => frame.clientHeight)
  await calculator.getByRole('button').click({ clickCount: 3 })
  // Polled, because the frame outside may take its new height after the clicks inside.
  await expect.poll(height).toBeGreaterThan(700)
})
