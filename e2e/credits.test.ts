/*
 * Repays a credit and repeats the payment from the history, then signs a credit agreement reached
 * from the notifications. Both journeys share one sandbox.
 */
import { expect, test } from 'vitest'
import { choose, openBank, sign, signIn } from './browser'

const bank = openBank()

test('a payment towards a credit is repeated from its history', async () => {
  const page = await bank.open('phone', '#/creditRepayment?item=credit-7301')
  await signIn(page)
  const amount = page.getByRole('textbox', { name: 'Сумма' })
  await choose(page, 'Перевод с', '4417')
  await amount.fill('1500')
  await page.getByRole('button', { name: 'Продолжить' }).dblclick()
  await sign(page)
  await page.getByRole('button', { name: 'Готово' }).click()

  await page.getByText('Погашение кредита').click()
  await page.getByRole('button', { name: 'Повторить' }).click()
  await expect.poll(() => amount.inputValue()).toMatch(/^1\s500,00$/)
  // Still one document, although the button was clicked twice and the form filled again: repeating
  // only prepares a payment.
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)
})

test('from the bell to a signed agreement, which Back does not offer again', async () => {
  const page = await bank.open('desktop')
  await signIn(page)
  // Without its first letter, the word matches in either case.
  await page.getByRole('button', { name: /ведомлен/ }).click()
  await page.getByText('Осталось подписать договор').click()
  await page.getByRole('button', { name: 'Подписать договор' }).click()
  // Exact, because the previous button's name begins with the same word.
  await page.getByRole('button', { name: 'Подписать', exact: true }).click()
  await sign(page)
  await page.getByRole('button', { name: 'Готово' }).click()
  await page.getByRole('heading', { name: 'Список кредитов' }).waitFor()
  await page.getByText('Кредит «Наличными»').first().waitFor()

  await page.goBack()
  // Going back must pass over the signing pages and reach the main page.
  await page.waitForURL(/#\/main$/)
})
