/*
 * Opens one deposit and closes another, checking the sandbox's deposits and its count of signed
 * documents. The first journey cancels a signature and accepts again; the second clicks twice.
 * Neither may leave more than one document.
 */
import { expect, test } from 'vitest'
import { choose, codeField, dialogOf, openBank, sign, signIn } from './browser'

const bank = openBank()
/**
 * Read anew on each call, so that a poll sees the deposits as they are at that moment.
 */
const deposits = () => bank.sandbox.bank.productsOf('1001').deposits

test('a deposit with a table of conditions is opened, after one cancelled signature', async () => {
  const page = await bank.open('phone', '#/depositRequest?groupId=32&typeId=306&amount=30000')
  await signIn(page)
  await choose(page, 'Источник размещения', 'Текущий счет')
  await choose(page, 'Способ зачисления', 'Причислять к вкладу')
  await choose(page, 'Перевести после окончания', 'Резервный счет')
  await page.getByRole('checkbox', { name: 'Условия договора' }).check()
  // Runs twice, since cancelling the signature leads back to the form, whose choices must still be
  // there.
  const accept = async () => {
    await page.getByRole('button', { name: 'Далее' }).click()
    await page.getByRole('checkbox', { name: 'Подтверждаю' }).check()
    await page.getByRole('button', { name: 'Открыть вклад' }).click()
  }
  await accept()
  await dialogOf(page).getByRole('button', { name: 'Отменить' }).click()
  await accept()
  await sign(page)
  // The new deposit is the last one. Its 30,000 came from the address and was never typed.
  await expect.poll(() => deposits().at(-1)).toMatchObject({ balance: '30000.00', interestRate: '13.5' })
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)
})

test('a deposit is closed early from its window, once', async () => {
  const page = await bank.open('desktop', '#/deposits?item=deposit-2741')
  await signIn(page)
  // The menu and the form both have a button with this name, so each is looked up within its own
  // part of the page.
  const menu = page.getByRole('navigation', { name: 'Операции со вкладом' })
  await menu.getByRole('button', { name: 'Закрыть вклад' }).click()
  for (const [field, entry] of [
    ['Зачислить остаток', '2290'],
    ['Вариант закрытия', 'Досрочное'],
  ] as const) {
    await page.getByRole('combobox', { name: field }).click()
    await page.getByRole('option', { name: entry }).click()
  }
  await page.getByRole('checkbox', { name: 'при досрочном закрытии' }).check()
  // The sandbox is shared with the journey above, so the count starts at one after it and at zero
  // when this test runs alone.
  const signed = bank.sandbox.bank.documents.list.length
  await page.locator('form').getByRole('button', { name: 'Закрыть вклад' }).dblclick()
  await codeField(page).fill('1234')
  await page.getByRole('button', { name: 'Подтвердить' }).click()
  await expect
    .poll(() => deposits().find(({ id }) => id === 'deposit-2741'), { timeout: 20_000 })
    .toMatchObject({ status: 'CLOSED', balance: '0.00' })
  expect(bank.sandbox.bank.documents.list).toHaveLength(signed + 1)
})
