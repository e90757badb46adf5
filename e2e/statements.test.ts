/*
 * Follows a customer through statements and the analysis of expenses on a small phone. Each test
 * starts with the same opener, which signs in, attaches the inspector and moves to an address, and
 * ends its look at a screen by expecting no findings there.
 */
import type { Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import { choose, dialogOf, openBank, signIn } from './browser'
import { inspect } from './pageInspector'

const bank = openBank()

const press = (page: Page, name: string) => page.getByRole('button', { name }).first().click()

async function openAt(address: string) {
  const page = await bank.open('smallPhone')
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await signIn(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
  const inspector = await inspect(page)
  await page.evaluate(hash => location.assign(hash), address)
  // Findings are read only after the page has come to rest, so that half-drawn screens aren't
  // judged.
  const expectNoFaults = async () => {
    await inspector.rest()
    expect(await inspector.findings()).toEqual([])
  }
  return { page, expectNoFaults }
}

test('from the history to a year of the salary card: paged, saved, mailed and reloaded', async () => {
  const { page, expectNoFaults } = await openAt('#/operations')
  await page.getByRole('link', { name: 'Получить выписку' }).click()
  await press(page, 'Период')
  await press(page, 'За год')
  await dialogOf(page).waitFor({ state: 'detached' })
  // The dialog of the period has to be gone before the next field is opened.
  await choose(page, 'Банковский продукт', '4417')
  await press(page, 'Получить')
  await page.getByRole('heading', { name: 'Выписка по карте •• 4417' }).waitFor()
  // This is the third page of the list; without the exact match, any button with a 3 in its name
  // would do.
  await page.getByRole('button', { name: '3', exact: true }).click()
  await expectNoFaults()

  await press(page, 'Сохранить или отправить')
  // The document is fetched by the test itself and not by the browser, so the link must work on
  // its own.
  const saved = await fetch((await page.getByRole('link', { name: 'Сохранить документ' }).getAttribute('href')) ?? '')
  expect(saved.headers.get('Content-Type')).toBe('application/pdf')
  // The sandbox runs in the test's process, so the mail can be noticed as a single call of
  // console.log. The spy has to be there before the button is pressed.
  const mail = vi.spyOn(console, 'log').mockImplementation(() => {})
  await dialogOf(page).getByRole('button', { name: 'Отправить' }).click()
  await page.getByText('Выписка отправлена.').waitFor()
  expect(mail).toHaveBeenCalledOnce()

  await page.reload()
  await page.waitForURL(/#\/transactions\/card-4417$/)
})

test('the statement page changes to another card', async () => {
  const { page, expectNoFaults } = await openAt('#/transactions/cards/card-0921')
  await page.getByRole('link', { name: 'Версия для печати' }).waitFor()
  await press(page, 'Изменить')
  await dialogOf(page).getByRole('button', { name: '4417' }).click()
  await page.getByText('Баланс на конец периода').waitFor()
  await expectNoFaults()
})

test('the tile of the history and the ring name the same sum, and a category opens its operations', async () => {
  const { page, expectNoFaults } = await openAt('#/operations')
  const tile = page.getByRole('link', { name: 'Анализ расходов' })
  // The sum is read before the click, which leaves the page with the tile.
  const sum = await tile.locator('.ryx-money').innerText()
  await tile.click()
  expect(await page.locator('.ryx-donut .ryx-money').innerText()).toBe(sum)
  await press(page, 'Предыдущий месяц')
  await press(page, 'Супермаркеты')
  await page.getByRole('list', { name: 'Супермаркеты по месяцам' }).waitFor()
  await expectNoFaults()
})
