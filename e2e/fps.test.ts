/*
 * Plays one long story about SBP on the phone page: a transfer to a contact by phone number, then
 * a payment by link. The second half relies on the session that the first half opened. The result
 * is read from the sandbox's documents and not just from the screen.
 */
import { fpsCodes } from '@sandbox/fps/demoCodes'
import { expect, test } from 'vitest'
import { choose, dialogOf, openBank, sendCode, signIn, skipPinSetup } from './browser'

const bank = openBank()

test('a first transfer to a contact joins SBP; then the last of two links is the one that is paid', async () => {
  const page = await bank.open('phone', 'phone.html')
  // Looked up anew at each use. When several buttons share a name, `last()` takes the one that
  // stands latest in the document.
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last()
  const sum = page.getByRole('textbox', { name: 'Сумма' })
  await signIn(page)
  await skipPinSetup(page)
  await button(/Перевод по\s*номеру телефона/).click()
  await dialogOf(page).getByRole('link', { name: /СБП/ }).click()
  await button('Контакты').click()
  await page.getByPlaceholder('Имя или телефон').fill('мария')
  await page.getByRole('option', { name: /555-01-04/ }).click()
  await button('Далее').click()
  await choose(page, 'Источник списания', '6605')
  await sum.fill('500')
  await page.getByRole('checkbox', { name: /Включить переводы СБП/ }).click()
  await page.getByRole('alertdialog').getByRole('button').last().click()
  await button('Далее').click()
  await dialogOf(page).getByText('Озёрный банк').first().waitFor()
  await sendCode(page)
  await page.getByText('Операция успешна').waitFor()

  // The optional call does nothing if the page has not set `openedByAddress`; the wait for the
  // shop's name would then time out.
  const openLink = (link: string) => page.evaluate(address => globalThis.openedByAddress?.(address), link)
  await openLink(fpsCodes['Кинотеатр, с подпиской'])
  await page.getByText('Кинотеатр «Луч»').waitFor()
  // The second link arrives while the first is still open and unpaid.
  await openLink(fpsCodes['Кофейня, 450 ₽: платится один раз'])
  await page.getByText('Кофейня «Зерно»').waitFor()
  await choose(page, 'Источник списания', '6605')
  await button('Далее').click()
  await sendCode(page)
  await button('Вернуться в магазин').waitFor()
  // The amount is a string with two decimals. 450.00 belongs to the second link, so a payment of
  // the first one would fail here.
  expect(bank.sandbox.bank.documents.list[0]?.model).toMatchObject({ amount: '450.00', byLink: true })
})
