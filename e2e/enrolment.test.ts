/*
 * Walks through two long ways into the bank: a new password by an e-mailed link, and the enrolment
 * of somebody who is no client yet. The tests work the pages as a person would and fetch from the
 * sandbox what a person would read in a picture or a mail. In both, the order of the steps is the
 * point, since each window opens from the one before.
 */
import type { Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import { dialogOf, openBank, sendCode, sign, signIn } from './browser'

const bank = openBank()

/**
 * Takes the last match, because a button of an opened window tends to come after those of the page
 * beneath.
 */
const press = (page: Page, name: string) =>
  page
    .getByRole('button', { name: new RegExp(`^${name}`) })
    .last()
    .click()
const fill = (page: Page, name: string, text: string) => dialogOf(page).getByRole('textbox', { name }).fill(text)

/**
 * The code is read only once the field is there, since an earlier reading could precede the
 * picture that is shown.
 */
async function readPicture(page: Page) {
  const field = dialogOf(page).locator('[name=captchaCode]')
  await field.waitFor()
  await field.fill(bank.sandbox.bank.captchas.latestCode)
}

test('a forgotten password is replaced by the link of an e-mail, which serves once', async () => {
  // The sandbox's mail is printed through `console.log`. The spy catches it for the test and keeps
  // it out of the output.
  const mails = vi.spyOn(console, 'log').mockImplementation(() => undefined)
  const page = await bank.open('phone')
  await press(page, 'Забыли пароль?')
  await fill(page, 'Логин', 'anna')
  await fill(page, 'Дата рождения', '15.03.1990')
  await readPicture(page)
  await press(page, 'Далее')
  await page.getByRole('combobox', { name: 'Способ восстановления' }).click()
  await page.getByRole('option', { name: 'EMAIL' }).click()
  await press(page, 'Далее')
  await page.getByText('Мы отправили ссылку').waitFor()
  // Drops everything before the first `#`, so `text/#/a` becomes `#/a`, which `bank.open` takes as
  // the address.
  const link = String(mails.mock.lastCall).replace(/^.*?#/, '#')

  const other = await bank.open('desktop', link)
  await fill(other, 'Введите новый пароль', 'Osen2027')
  // What the link carries has to leave the address once the page has read it.
  expect(other.url()).not.toContain('P=')
  await fill(other, 'Введите пароль повторно', 'Osen2027')
  await press(other, 'Далее')
  await other.getByText('Пароль успешно изменен').waitFor()
  await press(other, 'Закрыть')
  await signIn(other, 'anna', 'Osen2027')
  await other.waitForURL(/main/)

  // The link has done its work by now, so a second visit must be told so and end at the start
  // page.
  const late = await bank.open('phone', link)
  await late.getByText('Повторное использование ссылки').waitFor()
  await late.waitForURL(/#\/$/)
})

test('a stranger is identified, answers the tax questions in two sittings and signs the contract', async () => {
  const page = await bank.open('desktop')
  await press(page, 'Регистрация через')
  await fill(page, 'Введите номер телефона', '9161234567')
  await dialogOf(page).getByRole('checkbox').check()
  await press(page, 'Далее')
  await sendCode(page)
  // `press` waits for its button, so the loop follows the identification step by step.
  for (const name of ['Начать', 'Этот человек', 'Лицо совпало']) await press(page, name)
  await page.getByText('u9161234567').waitFor()
  expect(page.url()).not.toContain('session_key')
  await press(page, 'Далее')

  await page.getByRole('radio', { name: 'Да' }).check()
  await fill(page, 'Страна', 'Армения')
  await press(page, 'Далее')
  await fill(page, 'Дата регистрации', '01.02.2015')
  // Leaves the tax questions half answered. The rest of the test comes back to them through a
  // section that is closed to strangers.
  await press(page, 'Закрыть')
  await page.goto(`${bank.url}#/deposits`)
  await page.getByText('Этот раздел откроется').waitFor()
  await press(page, 'Стать клиентом')
  await page.getByRole('heading', { name: 'Адрес регистрации' }).waitFor()
  await press(page, 'Далее')
  await page.getByRole('combobox', { name: 'Источники дохода' }).click()
  await page.getByRole('option', { name: 'Зарплата' }).click()
  // The list of income sources opens above the form, hence the last dialog. Its button may bear
  // any of three names.
  await dialogOf(page)
    .last()
    .getByRole('button', { name: /Выбрать|Применить|Готово/ })
    .click()
  await page.getByRole('checkbox', { name: 'Подтверждаю' }).check()
  await press(page, 'Отправить')
  await page.getByRole('checkbox', { name: 'Принимаю' }).check()
  await press(page, 'Далее')
  // Both answers come from the first sitting, so seeing them in the contract shows that they were
  // kept.
  for (const answer of ['Армения', '01.02.2015']) await dialogOf(page).getByText(answer).waitFor()
  expect(await sign(page)).toBeTruthy()
})
