/*
 * Fills in two transfers by bank details, one to a person and one to an organisation, and compares
 * what the sandbox has recorded with what was typed. The forms go forward step by step, so the
 * fields of a step can be filled only after the button for the next one has been pressed. Both
 * journeys sign in through the same helper and read the customer's newest operation.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { choose, dialogOf, expectInWindow, openBank, sign, signIn } from './browser'

const bank = openBank()

const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name })
const next = (page: Page) => page.getByRole('button', { name: 'Далее' }).click()
/**
 * A function, so that each poll reads the list again; a new operation is expected at its head.
 */
const lastOperation = () => bank.sandbox.bank.operations.get('1001')?.[0]

async function openPage(width: 'phone' | 'desktop', path: string) {
  const page = await bank.open(width)
  await signIn(page)
  // The sign-in must have reached the main page before the address is changed.
  await page.waitForURL(/main/)
  await page.goto(`${bank.url}#/${path}`)
  return page
}

test('Ольга is found by her account and gets the sum with its VAT', async () => {
  const page = await openPage('phone', 'paymentPrivate')
  // Pressed on the empty form on purpose: it has to ask for the account and not go on.
  await next(page)
  await page.getByText('Пожалуйста, укажите счет получателя').first().waitFor()
  await field(page, 'счет получателя').fill('40817810000000009001')
  // The bank has not been typed; the form must find it by the account number.
  await expect.poll(() => field(page, 'Банк получателя').inputValue()).toContain('Центральный')
  await next(page)
  await field(page, 'БИК').fill('')
  await next(page)
  await field(page, 'ИНН получателя').waitFor()
  await field(page, 'Банк получателя').press('ArrowDown')
  await dialogOf(page).getByRole('combobox').fill('Тарвикбанк')
  await dialogOf(page).getByRole('option', { name: 'Центральный' }).click()
  await dialogOf(page).waitFor({ state: 'detached' })
  await next(page)
  await choose(page, 'Источник списания', '4417')
  await field(page, 'Сумма').fill('100,10')
  await page.getByRole('combobox', { name: 'НДС' }).click()
  await page.getByRole('option', { name: 'НДС 20%. В сумму не включен' }).click()
  // The tax comes on top: 20% of 100.10 is 20.02, which makes 120.12. That sum is then expected in
  // the window, in the sender's operation and in the receiver's.
  await page.getByRole('button', { name: 'Пересчитать' }).click()
  await field(page, 'Назначение платежа').fill('За торт')
  await next(page)
  await expectInWindow(page, '120,12 ₽')
  await sign(page)
  await expect.poll(lastOperation).toMatchObject({
    amount: '120.12',
    description: expect.stringMatching(/^За торт\nВ том числе НДС 20% — .*20,02\n$/),
  })
  // The receiver is a customer of the same sandbox, so the money must show among her operations
  // too. Were she not found, the empty id would leave the poll without a sum, and it would fail.
  const olga = bank.sandbox.bank.customers.find(({ login }) => login === 'olga')
  await expect.poll(() => bank.sandbox.bank.operations.get(olga?.id ?? '')?.[0]?.toSum).toBe('120.12')
})

test('a transfer to the trusted tax office goes on as a unified tax', async () => {
  const page = await openPage('desktop', 'paymentLegal')
  await page.getByRole('button', { name: 'Доверенные получатели' }).click()
  await dialogOf(page).getByText('Казначейство России').click()
  await dialogOf(page).waitFor({ state: 'detached' })
  await next(page)
  await choose(page, 'Источник списания', '4417')
  await field(page, 'КПП').fill('770801001')
  await field(page, 'Сумма').fill('700')
  await field(page, 'Назначение платежа').fill('ЕНП')
  await page.getByText('не связан с предпринимательской').click()
  await next(page)
  // Exact, so that a longer name containing this word doesn't match.
  await page.getByRole('button', { name: 'Перейти', exact: true }).click()

  await page.getByText('без взимания банком комиссии').waitFor()
  await next(page)
  await next(page)
  await field(page, 'УИН').fill('0')
  await next(page)
  await field(page, 'КБК').fill('18201061201010000510')
  await next(page)
  await expectInWindow(page, '700,00 ₽')
  await sign(page)
  // The sum was typed only in the first form and must survive the change to the tax form. The
  // status and the OKATO were never typed, so the form has to supply them.
  await expect.poll(lastOperation).toMatchObject({ type: 'BUDGET', amount: '700.00', taxStatus: '01', taxOKATO: '0' })
})
