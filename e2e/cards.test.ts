/*
 * Blocks a card on a phone, checks that it can no longer pay for a transfer, and unblocks it. Both
 * changes are signed, and the card's state in the sandbox carries over from one page to the next.
 */
import { expect, test } from 'vitest'
import { dialogOf, expectInWindow, openBank, sign, signIn } from './browser'

const bank = openBank()

test('a card that is blocked from a phone pays no transfer, and can be unblocked', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await page.getByRole('button', { name: '4417' }).first().click()
  await page.getByRole('button', { name: 'Блокировка' }).click()
  await page.getByRole('option', { name: 'Карта потеряна' }).click()
  await page.getByRole('button', { name: 'Заблокировать' }).dblclick()
  expect(await sign(page)).toBe('Карта заблокирована')
  await expectInWindow(page, 'Блокировка карты', 'Карта потеряна')
  await page.getByRole('button', { name: 'Готово' }).click()
  // Two clicks on the button must still make one document.
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)

  await page.goto(`${bank.url}#/paymentMyself`)
  await page.getByRole('combobox').first().click()
  // The other card proves that the list has loaded; an empty list would lack the blocked card as
  // well.
  await dialogOf(page).getByRole('option', { name: '0921' }).waitFor()
  await dialogOf(page).getByRole('option', { name: '4417' }).waitFor({ state: 'detached' })

  await page.goto(`${bank.url}#/cardBlock/card-4417`)
  await page.getByRole('option', { name: 'Карта нашлась' }).click()
  await page.getByRole('button', { name: 'Разблокировать' }).click()
  expect(await sign(page)).toBe('Карта разблокирована')
})
