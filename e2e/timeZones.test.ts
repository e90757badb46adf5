/*
 * Puts the browser in a time zone where the date differs from the bank's, then blocks a card,
 * repays part of a credit and opens a statement. The days typed for the block come from the
 * browser's calendar, the others from the bank's. Each step checks that the right one of the two
 * is used.
 */
import { bankToday, timeOf, written } from '@sandbox/bankTime'
import { workCalendar } from '@sandbox/credits/workCalendar'
import { expect, test } from 'vitest'
import { isDayOff } from '@/forms/dates/calendar/calendarGrid'
import { addDays } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import { choose, expectInWindow, openBank, sign, signIn } from './browser'

const bank = openBank()

test('where the bank has another day: a block begins at once, a repayment keeps its day, a statement has it', async () => {
  // Pago Pago is at UTC-11 and Kiritimati at UTC+14. For a bank at UTC+3, 12:59 is 22:59 of the
  // day before in the first, and 13:00 is midnight of the next day in the second.
  const timezone = timeOf(written()) < '13' ? 'Pacific/Pago_Pago' : 'Pacific/Kiritimati'
  const page = await bank.open('phone', '#/cardBlock/card-6142', timezone)
  const products = () => bank.sandbox.bank.productsOf('1001')
  // Runs in the page, because only there does the chosen time zone apply.
  const shownDay = (later = 0) =>
    page.evaluate(days => new Date(Date.now() + days * 86_400_000).toLocaleDateString('ru-RU'), later)
  // If both had the same day, the rest would prove nothing.
  expect(await shownDay()).not.toBe(serverDate(bankToday()))

  await signIn(page)
  await page.getByRole('option', { name: 'Карта потеряна' }).click()
  await page.getByRole('textbox', { name: 'Дата начала' }).fill(await shownDay())
  await page.getByRole('textbox', { name: 'Дата окончания' }).fill(await shownDay(3))
  await page.getByRole('button', { name: 'Заблокировать' }).click()
  expect(await sign(page)).toBe('Карта заблокирована')
  expect(products().cards.find(({ id }) => id === 'card-6142')?.status).toBe('BLOCKED')
  await page.getByRole('button', { name: 'Готово' }).click()

  await page.goto(`${bank.url}#/creditEarlyRepaymentPartly`)
  await choose(page, 'Кредит', 'Автокредит')
  await choose(page, 'Перевод с', '6605')
  await page.getByRole('textbox', { name: 'Сумма' }).fill('10000')
  await page.getByText('уменьшить срок').click()
  // Starts two days ahead and moves on while the bank's calendar has a day off. If that day is a
  // free Saturday and the Sunday is free too, Monday is taken.
  let day = addDays(bankToday(), 2)
  while (isDayOff(day, workCalendar())) day = addDays(day, 1)
  await page.getByText('Выбрать другую дату погашения').click()
  await page.getByRole('textbox', { name: 'Дата погашения' }).fill(serverDate(day))
  await page.getByRole('button', { name: 'Продолжить' }).click()
  await expectInWindow(page, 'Дата погашения', serverDate(day))
  await sign(page)
  // The newest document must hold the very day that was chosen, not one shifted by the browser's
  // zone.
  expect(bank.sandbox.bank.documents.list[0]).toMatchObject({ model: { repaymentDate: day } })
  await page.getByRole('button', { name: 'Готово' }).click()

  await page.goto(`${bank.url}#/transactions/accounts/account-6605`)
  // The first letter is left out, so the word is found with a capital or without.
  await page
    .getByText(/огашение кредита/)
    .first()
    .waitFor()
  await page.getByText(serverDate(bankToday())).first().waitFor()
})
