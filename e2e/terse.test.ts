/*
 * Compares two sandbox banks, one of which writes its answers tersely, and expects the client to
 * understand both alike. The first test reads the same pages at both banks and compares their
 * texts. The second takes the terse bank through a refusal, a transfer, a closed account and a
 * tax, and checks the results in the sandbox's own books as well as on the page.
 */
import { refusal } from '@sandbox/refusal'
import { expect, test } from 'vitest'
import { dialogOf, expectInWindow, openBank, sendCode, sign, signIn } from './browser'
import { inspect } from './pageInspector'

const bank = openBank('terse')
const usualBank = openBank()
/**
 * A function, so that every poll looks at the products as they are at that moment.
 */
const products = () => bank.sandbox.bank.productsOf('1001')

/** With lists, sums, counts, days and the name of a dictionary's entry. */
const pages = ['operations', 'analytics', 'credits', 'deposits', 'depositCalc', 'taxes', 'exchangeRates', 'user']

/**
 * Signs in once and then changes only the hash, so the session and the inspector last for all
 * pages. The result maps each address to the text of its main part.
 */
async function readPages({ open }: typeof bank) {
  const page = await open('phone')
  const { rest } = await inspect(page)
  await signIn(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
  const texts: Record<string, string> = {}
  for (const address of pages) {
    await page.evaluate(hash => location.assign(hash), `#/${address}`)
    await rest()
    // Clock times such as 14:05 are cut out, so that a minute between the two banks can't spoil
    // the comparison.
    texts[address] = (await page.locator('main').innerText()).replace(/\d\d:\d\d/g, '')
  }
  return texts
}

// Before anything is paid.
test('pages read the same, however the bank writes its numbers, ids and days', async () => {
  // The curt bank doesn't have these.
  Object.assign(usualBank.sandbox.bank.configs, { operationHistory: undefined, taxesFromFNS: undefined })
  const [terse, usual] = await Promise.all([bank, usualBank].map(readPages))
  // Without this, two banks that both show nothing would count as equal.
  expect(usual?.operations).toContain('₽')
  expect(terse).toEqual(usual)
})

test('a curt bank is understood: a refusal, a payment, the end of an account and a tax', async () => {
  const page = await bank.open('phone', '#/paymentMyself?from=account-6605&to=deposit-1520&amount=100')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await signIn(page)

  const reason = 'Превышен дневной лимит переводов'
  // The refusal comes with status 200 and only once, so the same payment goes through at the
  // second try.
  bank.sandbox.faults.add({ path: 'confirm/validate', status: 200, body: JSON.stringify(refusal(reason)), times: 1 })
  await button('Далее').click()
  // The countdown may have moved on by the time it is read: 02:00 fits, and so does 01:59.
  await page.getByText(/Новый код через 0[12]:\d\d$/).waitFor()
  await sendCode(page)
  const alert = page.getByRole('alertdialog')
  await alert.getByText(reason).waitFor()
  expect(await alert.innerText()).not.toContain('мог')
  await alert.getByRole('button', { name: 'ОК' }).click()
  expect(await page.getByRole('textbox', { name: 'Сумма' }).inputValue()).toBe('100')

  await button('Далее').click()
  await sign(page)
  await expectInWindow(page, '100,00 ₽')
  // Before the transfer of 100 the deposit held 300000.00. A sum of 300200.00 would mean that the
  // refused try was booked too.
  await expect.poll(() => products().deposits.find(({ id }) => id === 'deposit-1520')?.balance).toBe('300100.00')
  await button('Готово').click()

  await page.goto(`${bank.url}#/closeAccount?item=account-2290`)
  await button('Закрыть счет').click()
  await sign(page)
  await expect.poll(() => products().accounts.find(({ id }) => id === 'account-2290')?.status).toBe('CLOSED')
  await dialogOf(page).getByRole('button').last().click()

  await page.goto(`${bank.url}#/charges/taxes/ip`)
  await page.getByRole('textbox', { name: 'УИН' }).fill('18207704260020000023')
  await button('Искать').click()
  await page.getByText('Найденные налоги').waitFor()
  // The dot stands for whatever character separates the thousands.
  await page.getByRole('button', { name: /1.870/ }).first().click()
  await button('Оплатить').click()
  const sum = page.getByRole('textbox', { name: 'Сумма' })
  await expect.poll(() => sum.inputValue()).toMatch(/^1.870/)
  // Then the register is asked for a fine with this number, and for a tax.
  await page.reload()
  await expect.poll(() => sum.inputValue()).toMatch(/^1.870/)
})
