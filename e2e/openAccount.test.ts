/*
 * Tests the request for a new account, from the empty form to the account in the sandbox.
 * `openForm` signs in and waits for the form, `fillIn` sets the type, the currency and the
 * consent, and `open` presses the button, which either shows what is missing or leads to the
 * signature. Success and refusal are judged by the number of accounts in the sandbox, which the
 * tests share.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { choose, openBank, sendCode, signIn } from './browser'

const bank = openBank()

afterEach(() => {
  bank.sandbox.faults.clear()
  // `handling` belongs to the shared sandbox and is changed in place, so a declined outcome would
  // otherwise stay for later tests.
  Object.assign(bank.sandbox.bank.documents.handling, { outcome: 'processed', delay: 700, timeout: 30 })
})

const field = (page: Page, name: string) => page.getByRole('combobox', { name })

async function openForm(width: 'phone' | 'desktop'): Promise<Page> {
  const page = await bank.open(width, '#/accountRequest')
  await signIn(page)
  await field(page, 'Тип счета').waitFor()
  return page
}

const open = (page: Page) => page.getByRole('button', { name: 'Открыть счет' }).click()
const result = (page: Page) => page.getByRole('dialog').getByRole('status')
/**
 * A function and not a constant, so that each call reads the list as it is at that moment.
 */
const accounts = () => bank.sandbox.bank.productsOf('1001').accounts

async function fillIn(page: Page, currency: string) {
  await choose(page, 'Тип счета', 'Текущий счет')
  await choose(page, 'Валюта счета', currency)
  await page.getByRole('checkbox').check()
}

test.each(['phone', 'desktop'] as const)(
  'the customer opens an account in dollars and pays its fee (%s)',
  async width => {
    const before = accounts().length
    const page = await openForm(width)
    // Sent empty on purpose: the form has to name the missing type first, and the missing source
    // of the fee once the rest is filled in.
    await open(page)
    await page.getByText('Пожалуйста, выберите тип счета').waitFor()

    await fillIn(page, 'Доллар США')
    await page.getByText('Комиссия банка 300 ₽').waitFor()
    await open(page)
    await page.getByText('Пожалуйста, выберите счет или карту для списания комиссии').waitFor()
    await choose(page, 'Счет/карта списания комиссии', '4417')
    await open(page)

    await page.getByRole('dialog').getByText('USD').waitFor()
    await sendCode(page)
    await result(page).waitFor()
    // The account may appear a little after the result, hence the polling. The second width starts
    // with the account that the first one opened, so the count is compared with `before` and not
    // with a fixed number.
    await expect.poll(() => accounts().length).toBe(before + 1)
    expect(accounts().at(-1)).toMatchObject({ currencyIsoCode: 'USD', systemName: 'Текущий счет' })
    await page.getByRole('button', { name: 'Готово' }).click()
    await page.getByRole('heading', { name: 'Главная' }).first().waitFor()
  },
)

test('a failed fee can be requested again, a cancelled signature keeps the form, a declined request opens nothing', async () => {
  const before = accounts().length
  // Set at the start, but it matters only for a signed request; the signature cancelled below
  // never gets that far.
  bank.sandbox.bank.documents.handling.outcome = 'declined'
  bank.sandbox.faults.add({ path: 'v1/accounts/fees', status: 500 })
  const page = await openForm('phone')
  await fillIn(page, 'Российский рубль')
  await page.getByRole('button', { name: 'Обновить' }).waitFor()
  bank.sandbox.faults.clear()
  await page.getByRole('button', { name: 'Обновить' }).click()
  // An account in roubles has no fee here, so the form can be sent without a source for it, unlike
  // the one in dollars with its 300 ₽.
  await page.getByText('Комиссия не взимается').waitFor()

  await open(page)
  await page.getByRole('button', { name: 'Отменить' }).click()
  // Leaves for another page and returns, to see that the chosen currency is still there after the
  // cancelled signature.
  await page.goto(`${bank.url}#/bankServicesListMobile`)
  await page.goBack()
  await field(page, 'Валюта счета').getByText('Российский рубль').waitFor()
  // A consent is never kept.
  await page.getByRole('checkbox').check()

  await open(page)
  await sendCode(page)
  await page.getByRole('button', { name: 'Закрыть' }).waitFor()
  // Compared once the refusal is on the screen, when the request has been dealt with.
  expect(accounts()).toHaveLength(before)
})
