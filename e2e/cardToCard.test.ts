/*
 * Pays from one typed card to another, first refusing on the bank's secure page and then
 * confirming. The refusal must leave the form as it was, so that the second attempt needs no
 * typing; success must clear it. At the end the customer's stored values are searched for what was
 * typed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { dialogOf, openBank, signIn } from './browser'

const bank = openBank()

const field = (page: Page, name: string) => page.getByLabel(name).first()
const next = (page: Page) => page.getByRole('button', { name: 'Далее' }).last().click()
const answerSecurePage = (page: Page, name: string) =>
  page.frameLocator('iframe[title="3ds confirmation"]').getByRole('button', { name }).click()

test('a typed card pays after the terms and 3-D Secure, and leaves no data behind', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await page.waitForURL(/main/)
  await page.goto(`${bank.url}#/paymentP2P`)
  await page.getByRole('switch', { name: 'Перевод с другой карты' }).check()
  await field(page, 'Номер карты списания').fill('5555555555554444')
  await field(page, 'Срок действия карты').fill('1239')
  await field(page, 'CVV/CVC').fill('123')
  await page.getByRole('switch', { name: 'Перевод на другую карту' }).check()
  await field(page, 'Номер карты получателя').fill('4111111111111111')
  await page.getByRole('textbox', { name: 'Сумма' }).fill('4000')
  await page.getByRole('checkbox', { name: 'Принимаю условия' }).check()
  await next(page)

  await dialogOf(page).getByText('Получены условия перевода').waitFor()
  // Two letters are one short of the minimum of three, so the form must object before it goes on.
  await field(page, 'Город отправителя').fill('Ту')
  await next(page)
  await page.getByText('Минимальная длина ответа: 3').waitFor()
  await field(page, 'Город отправителя').fill('Тула')
  await page.getByRole('combobox', { name: 'Цель перевода' }).click()
  await page.getByRole('option', { name: 'Подарок' }).click()
  await next(page)
  await answerSecurePage(page, 'Отказаться')
  await page.getByRole('button', { name: 'ОК', exact: true }).click()
  // After a refusal even the code is kept for another attempt.
  expect(await field(page, 'CVV/CVC').inputValue()).toBe('123')

  await next(page)
  await dialogOf(page).getByText('Получены условия перевода').waitFor()
  // The city and the purpose are not entered again: the first answers must still be there.
  await next(page)
  await answerSecurePage(page, 'Подтвердить операцию')
  // The receiver's number is kept masked, with its first six and last four digits.
  await expect
    .poll(() => bank.sandbox.bank.operations.get('1001')?.[0], { timeout: 20_000 })
    .toMatchObject({ type: 'FRIEND', amount: '4000.00', status: 'processed', toNumber: '411111******1111' })
  await expect.poll(() => field(page, 'CVV/CVC').inputValue(), { timeout: 20_000 }).toBe('')
  const shared = [...bank.sandbox.bank.storeOf('1001').values.values()].join()
  // The numbers are looked for with and without a space between their groups.
  expect(shared).not.toMatch(/5555 ?5555|4111 ?1111|12\/39|Тула/)
})
