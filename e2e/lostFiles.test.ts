/*
 * Checks that the client survives files it can't load: a missing signing window, a release that
 * replaces its assets, and missing texts. Faults in the shared sandbox make chosen paths fail, and
 * clearing them stands for the moment the files are there again. Each test then shows that the
 * customer gets where they wanted, by a retry or without noticing anything. One more test does the
 * same for lost sessions.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { choose, openBank, sendCode, signIn } from './browser'

const bank = openBank()

afterEach(() => {
  bank.sandbox.faults.clear()
})

const amount = (page: Page) => page.getByRole('textbox', { name: 'Сумма' })

/** A release replaces the files with others: a page that is loaded from now on finds its own. */
function release(page: Page) {
  bank.sandbox.faults.add({ path: '/assets/', status: 404 })
  page.on('request', request => {
    // Loading a document counts as navigation, fetching a script does not. So the open page keeps
    // getting 404 for its assets until it loads anew, and that load ends the fault.
    if (request.isNavigationRequest()) bank.sandbox.faults.clear()
  })
}

test('a document without a window to sign it is not sent, and can be signed later', async () => {
  bank.sandbox.faults.add({ path: 'SigningDialog', status: 503 })
  const page = await bank.open('phone', '#/paymentMyself')
  await signIn(page)
  await choose(page, 'Источник списания', '4417')
  await choose(page, 'Получатель', '6605')
  await amount(page).fill('10')
  // Earlier tests may have left documents in the shared sandbox, so the length is compared with
  // the one before the press, not with zero.
  const known = bank.sandbox.bank.documents.list.length
  await page.getByRole('button', { name: 'Далее' }).click()
  const notice = page.getByRole('alertdialog')
  expect(await notice.innerText()).toContain('ничего не отправлено')
  expect(bank.sandbox.bank.documents.list).toHaveLength(known)

  bank.sandbox.faults.clear()
  await notice.getByRole('button', { name: 'ОК' }).click()
  // The accounts and the sum are not entered again: the form has to have kept them through the
  // failure.
  await page.getByRole('button', { name: 'Далее' }).click()
  await sendCode(page)
  await page.getByText('Операция успешна').first().waitFor()
})

test('after a release a page that was not open yet opens at its address, and what was typed stays', async () => {
  const page = await bank.open('desktop', '#/paymentMyself')
  await signIn(page)
  await amount(page).fill('77')
  release(page)
  // A change of the hash loads no document, so the open page has to fetch what it lacks from the
  // assets that are gone.
  await page.evaluate(() => location.assign('#/exchangeRates'))
  await page.getByRole('heading', { name: 'Курс' }).first().waitFor()
  expect(page.url()).toContain('#/exchangeRates')
  await page.evaluate(() => location.assign('#/paymentMyself'))
  // The value is polled because the field may be filled some time after the page appears. Only its
  // beginning is compared, which leaves room for formatting after 77.
  await expect.poll(() => amount(page).inputValue()).toMatch(/^77/)
})

test('a release while somebody types their password does not stop a sign-in with a code', async () => {
  const page = await bank.open('phone')
  // What the sign-in needs is fetched once the page can be used.
  await page.waitForFunction(() => !document.querySelector('link[rel=later]'))
  // These waits let the early fetching finish. If `release` came sooner, the sign-in would lack
  // files that a real customer's page would already hold.
  await page.waitForLoadState('networkidle')
  await page.waitForTimeout(1000)
  release(page)
  await signIn(page, 'pavel')
  await sendCode(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
})

test('a sign-in page that has stood open for long signs in at the first try', async () => {
  const page = await bank.open('phone')
  await page.getByRole('button', { name: 'Войти' }).waitFor()
  // The sandbox forgets its sessions while the page stays open, which gives the effect of a long
  // wait without waiting.
  bank.sandbox.bank.sessions.clear()
  await signIn(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
})

test('without its texts the client says that it can’t be opened, and has them at the next try', async () => {
  bank.sandbox.faults.add({ path: 'assets/texts-', status: 503 })
  const page = await bank.open('phone')
  await signIn(page)
  await page.getByText('Не удалось открыть приложение').waitFor()
  bank.sandbox.faults.clear()
  await page.getByRole('button', { name: 'Повторить' }).click()
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
})
