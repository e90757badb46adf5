/*
 * Pays a fine through SBP in the phone's app, where the first attempt is declined and the second,
 * started from the result, succeeds. The discounted amount must hold until the end.
 */
import { expect, test } from 'vitest'
import { choose, codeField, dialogOf, expectInWindow, openBank, signIn, skipPinSetup } from './browser'

const bank = openBank()

test('a fine that SBP declines is paid again from its result, with its discount', async () => {
  const page = await bank.open('phone', 'phone.html')
  // The last match is taken, as a window opened later may repeat a button's name.
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last()
  await signIn(page)
  await skipPinSetup(page)
  await page.waitForURL(/main/)
  await page.goto(`${bank.url}phone.html#/charges/fines/ip`)
  await page.getByRole('textbox', { name: /УИН/ }).fill('18810177260010000021')
  await button('Искать').click()
  await button(/ГИБДД.*Оплатить 750/).click()
  await button('Оплатить через СБП').click()

  // A declined payment leads back to the form, where the source and the consent are given anew.
  for (const [outcome, next] of [
    ['Операция неуспешна', 'Оплатить'],
    ['Операция успешна', 'Готово'],
  ] as const) {
    await choose(page, 'Источник списания', '6605')
    await page.getByRole('checkbox', { name: /СБП/ }).click()
    await page.getByRole('alertdialog').getByRole('button').last().click()
    await button('Далее').click()
    await codeField(page).fill('1234')
    await dialogOf(page).getByRole('button', { name: 'Далее' }).click()
    await expectInWindow(page, outcome)
    await button(next).click()
  }
  await page.waitForURL(/payedCharges/)
  // The newest document comes first, so the success stands before the refusal.
  expect(bank.sandbox.bank.documents.list.slice(0, 2)).toMatchObject([
    { status: 'processed', model: { amount: '750.00' } },
    { status: 'declined' },
  ])
})
