/*
 * Drives the personal finance section of the bank in a browser and checks what a customer sees
 * there on a wide page and on a phone. One `bank` is shared by the tests, and each of them asks it
 * for a page and signs in before anything else. Clicks are mostly followed by a wait for a heading
 * or text, which proves that the next screen has come and fails by timeout when it has not.
 */
import { expect, test } from 'vitest'
import { dialogOf, expectInWindow, openBank, sendCode, signIn } from './browser'

const bank = openBank()

test('a widget leads into the finance section, and an account of another bank to its window', async () => {
  const page = await bank.open('desktop')
  await signIn(page)
  await page.getByRole('button', { name: 'Весь отчет' }).click()
  await page.getByRole('heading', { name: 'Траты за 30 дней' }).waitFor()
  await page.getByRole('link', { name: 'Вознаграждение' }).click()
  await page.getByRole('heading', { name: 'Возврат за покупки' }).waitFor()

  await page.goto(`${bank.url}#/accounts`)
  await page.getByRole('button', { name: 'Сберегательный' }).click()
  await expectInWindow(page, 'Сберегательный', 'Движение денег')
  await dialogOf(page).getByRole('button', { name: 'На что вы копите' }).click()
  await dialogOf(page).waitFor({ state: 'detached' })
  await page.getByText('Подушка безопасности').waitFor()
})

test('on a phone the module comes with a late session, takes a step back itself and opens the menu', async () => {
  const page = await bank.open('phone', '#/pfm/overview')
  await signIn(page, 'pavel')
  await sendCode(page)
  await page.getByRole('button', { name: 'На что они уходят' }).click()
  await page.getByRole('button', { name: 'Назад' }).click()
  await page.getByRole('heading', { name: 'Ваши деньги' }).waitFor()

  await page.getByRole('button', { name: 'Разделы' }).click()
  await page.getByRole('link', { name: 'Бюджет' }).click()
  await page.getByRole('heading', { name: 'Бюджет на месяц' }).waitFor()
  // The count is read at once, without waiting, so it relies on the heading above having appeared
  // first. Zero means that the menu closed, together with its link, when the section opened.
  expect(await page.getByRole('link', { name: 'Бюджет' }).count()).toBe(0)
})

test('the next customer sees nothing of the former, and one failing widget leaves the others alone', async () => {
  const page = await bank.open('desktop')
  await signIn(page)
  await page.getByText('Подушка безопасности').waitFor()
  const funds = page.locator('.ryx-pfm-widget', { hasText: 'На счетах' })
  const annasFunds = await funds.innerText()
  await page.goto(`${bank.url}#/bankServicesListMobile`)
  await page.getByRole('button', { name: 'Выйти' }).first().click()
  // The first press merely brings up a question. Its confirming button has the same name, so it
  // has to be looked up inside the alertdialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click()

  await signIn(page, 'pavel')
  await sendCode(page)
  await page.getByText('Обновляем данные').waitFor()
  await page.getByText('Личные финансы временно недоступны').waitFor()
  // `funds` is a locator and is looked up again here, so it reads the second customer's widget,
  // while `annasFunds` is the string taken before the sign-out.
  expect(await funds.innerText()).not.toBe(annasFunds)
  expect(await page.getByText('Подушка безопасности').count()).toBe(0)
})
