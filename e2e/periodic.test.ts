/*
 * Follows a shop's link, with the invoice's data in its address, through the sign-in to the
 * payment, and looks for the result in the bank's own records.
 */
import { expect, test } from 'vitest'
import { choose, openBank, sign, signIn } from './browser'

const bank = openBank()

test('a shop’s link leads through the sign-in to its invoice, which is paid', async () => {
  const page = await bank.open('phone', '#/?inn=7704512093&billNum=7001&billDate=2026-12-01')
  await signIn(page)
  await page.getByRole('button', { name: 'Оплатить счет' }).click()
  await choose(page, 'Источник списания', '4417')
  await page.getByRole('button', { name: 'Оплатить', exact: true }).click()
  await sign(page)
  // The payment must head the customer's operations; ten seconds replace the poll's default of
  // one.
  await expect
    .poll(() => bank.sandbox.bank.operations.get('1001')?.[0], { timeout: 10_000 })
    .toMatchObject({ description: 'Заказ 7001', amount: '2790.00', status: 'processed' })
})
