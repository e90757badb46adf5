/*
 * Orders a virtual card from the phone's menu, signs the request and finds both the new card and
 * the request afterwards. The secret question and the consent come before the request is sent.
 */
import { expect, test } from 'vitest'
import { choose, expectInWindow, openBank, sign, signIn } from './browser'

const bank = openBank()

test('a card that is ordered from the menu of a phone joins the list, and its request the history', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await page.goto(`${bank.url}#/cardsActionsListMobile`)
  await page.getByRole('main').getByRole('button', { name: 'дебетовую виртуальную карту' }).click()
  await choose(page, 'Напоминание', 'Кличка')
  await page.getByLabel(/^Ответ/).fill('Рекс')
  await page.getByText('Принимаю условия').click()
  // The double click must still make a single request, which the count of documents at the end
  // confirms.
  await page.getByRole('button', { name: 'Отправить заявку' }).dblclick()
  expect(await sign(page)).toBe('Карта заказана')
  await expectInWindow(page, 'Цифровая', 'ANNA SMIRNOVA')
  await page.getByRole('button', { name: 'Готово' }).click()

  await page
    .getByRole('button', { name: /81\d\d/ })
    .first()
    .waitFor()
  await page.getByText('Открытие основной карты').waitFor()
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)
})
