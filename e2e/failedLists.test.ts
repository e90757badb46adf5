/*
 * Checks how pages cope when the list of cards fails to load and comes later. `openWithoutCards`
 * plants the fault, signs in and leads to a page that reports the gap, and `tryAgain` lifts the
 * fault and reloads the list from the notice.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { choose, openBank, signIn } from './browser'

const bank = openBank()

// The tests share one bank, so a fault left by a failed test would spoil the next one.
afterEach(() => {
  bank.sandbox.faults.clear()
})

const gap = (page: Page) => page.getByText('Не удалось загрузить ваши карты')
const source = (page: Page) => page.getByRole('combobox', { name: 'Источник списания' })

async function openWithoutCards(width: 'phone' | 'desktop', address: string) {
  // The fault has to be in place before the sign-in, or the cards might already be loaded.
  bank.sandbox.faults.add({ path: 'v1/cards', status: 500 })
  const page = await bank.open(width)
  await signIn(page)
  await page.getByRole('link', { name: 'Между своими' }).first().waitFor()
  await page.goto(`${bank.url}#${address}`)
  await gap(page).waitFor()
  return page
}

async function tryAgain(page: Page) {
  // Lifted before the button is pressed, so that the repeated request can succeed.
  bank.sandbox.faults.clear()
  await page.locator('.ryx-notice').getByRole('button', { name: 'Обновить' }).click()
  await gap(page).waitFor({ state: 'detached' })
}

test('a template gets its card back when the list has come', async () => {
  const page = await openWithoutCards('phone', '/paymentMyself?templateId=700002')
  expect(await source(page).innerText()).not.toContain('4417')
  await tryAgain(page)
  await source(page).getByText('4417').waitFor()
})

test('what was typed while a list was missing stays, and the list’s products can be picked', async () => {
  const page = await openWithoutCards('desktop', '/paymentMyself?templateId=700002')
  const amount = page.getByRole('textbox', { name: 'Сумма' })
  await amount.fill('77')
  const update = page.getByRole('button', { name: 'Изменить шаблон' })
  // Although an amount is filled in, the template can't be changed while its card is unknown.
  expect(await update.isDisabled()).toBe(true)
  await tryAgain(page)
  await choose(page, 'Источник списания', '4417')
  // Only the beginning is compared, because the field may add decimals to what was typed.
  expect(await amount.inputValue()).toMatch(/^77/)
  expect(await update.isDisabled()).toBe(false)
})

test('the request for an account says that a list which may pay its fee is missing', async () => {
  const page = await openWithoutCards('phone', '/accountRequest')
  await page.getByRole('combobox').first().waitFor()
  await tryAgain(page)
})
