/*
 * Pays a provider's bill from the menu to the receipt, and follows two values along the way: the
 * fee, which must be the same in the form and in the window, and the account number, which must
 * return in the receipt.
 */
import { expect, test } from 'vitest'
import { choose, dialogOf, expectInWindow, openBank, sign, signIn } from './browser'

const bank = openBank()

test('the rent is found in the menu and paid step by step, with the fee that the form has shown', async () => {
  const page = await bank.open('phone', '#/paymentsListMobile')
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await signIn(page)
  await tap('Коммунальные платежи')
  await page.getByText('Водоканал').waitFor()
  await page.getByRole('link', { name: 'Квартплата' }).click()
  await choose(page, 'Источник списания', '4417')
  await page.getByLabel('Лицевой счет').fill('7001448215')
  await page.getByRole('checkbox').check()
  await tap('Продолжить')
  await tap('Посчитать по среднему')
  // This button appears once the average is used, so the form has taken the choice before the next
  // step.
  await page.getByRole('button', { name: 'Ввести показания' }).waitFor()
  await tap('Продолжить')
  await page.getByText('Комиссия 67,20').waitFor()
  await tap('Оплатить')
  await dialogOf(page).getByText('67,20').first().waitFor()

  expect(await sign(page)).toContain('Условия оплаты')
  await expectInWindow(page, '7001448215')
  await tap('Подробности по операции')
  await expectInWindow(page, 'ул. Сиреневая, 12, кв. 48')
  await tap('Готово')
  // The end of the pattern is fixed, so that only the list of services itself counts as the way
  // back.
  await page.waitForURL(/#\/services\/2$/)
})
