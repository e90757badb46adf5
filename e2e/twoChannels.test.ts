import { endAllSessions } from '@sandbox/omni/crossChannel'
import type { Page } from 'playwright-core'
import { afterEach, expect, test, vi } from 'vitest'
import { choose, openBank, sendCode, signIn } from './browser'

// Several devices share the machine.
vi.setConfig({ testTimeout: 120_000 })

const bank = openBank()
const setSessionSync = (syncSessionType: string) =>
  Object.assign(bank.sandbox.bank.configs.omni ?? {}, { syncSessionType })

afterEach(() => {
  setSessionSync('ABORT')
})

const field = (page: Page, name: string) => page.getByRole('combobox', { name })
const amount = (page: Page) => page.getByRole('textbox', { name: 'Сумма' })
const button = (page: Page, name: string) => page.getByRole('button', { name })
const seeMain = (page: Page) => page.getByRole('heading', { name: 'Главная' }).first().waitFor()
/** Waits until the bank has saved a form that contains these words. */
const untilSaved = (words: string) =>
  expect
    .poll(() => [...bank.sandbox.bank.storeOf('1001').values.values()].join('\n'), { timeout: 15_000 })
    .toContain(words)

async function fillTransfer(page: Page, sum: string) {
  await choose(page, 'Источник списания', '4417')
  await choose(page, 'Получатель', 'Копилка')
  await amount(page).fill(sum)
}

async function seeTransfer(page: Page, sum: string) {
  await field(page, 'Источник списания').getByText('МИР').waitFor()
  await field(page, 'Получатель').getByText('Копилка').waitFor()
  await expect.poll(() => amount(page).inputValue(), { timeout: 15_000 }).toBe(sum)
}

async function open(width: 'phone' | 'desktop', path: string) {
  const page = await bank.open(width, path)
  await signIn(page)
  return page
}

test('an account that was chosen on the desktop is opened on the phone', async () => {
  const desktop = await open('desktop', '#/accountRequest')
  await choose(desktop, 'Тип счета', 'Текущий счёт')
  await choose(desktop, 'Валюта счета', 'Российский рубль')
  await untilSaved('"currencyId":"810"')

  const phone = await open('phone', '#/accountRequest')
  await field(phone, 'Валюта счета').getByText('Российский рубль').waitFor()
  await phone.getByRole('checkbox').check()
  await desktop.locator('[type=checkbox]:checked').waitFor({ state: 'attached' })
  await button(phone, 'Открыть счет').click()
  await sendCode(phone)
  await button(phone, 'Готово').click()
  await field(desktop, 'Тип счета').getByText('Выбрать тип счета').waitFor()
})

test('a form keeps the changes of two devices, one of which was offline', async () => {
  const phone = await open('phone', '#/paymentMyself')
  const desktop = await open('desktop', '#/paymentMyself')
  await fillTransfer(phone, '100')
  await seeTransfer(desktop, '100')
  await phone.context().setOffline(true)
  await amount(phone).fill('2500,5')
  await choose(desktop, 'Источник списания', '6605')
  await untilSaved('account-6605')
  await phone.context().setOffline(false)
  await expect.poll(() => amount(desktop).inputValue(), { timeout: 20_000 }).toBe('2 500,5')
  for (const page of [phone, desktop]) await field(page, 'Источник списания').getByText('Текущий счёт').waitFor()
})

test.each(['phone', 'desktop'] as const)(
  'a customer whose session has ended finds the filled form after the next sign-in (%s)',
  async width => {
    const page = await open(width, '#/paymentMyself')
    await fillTransfer(page, '777')
    await untilSaved('"777')
    endAllSessions(bank.sandbox.bank, '1001')
    await page.getByText('Ваша сессия истекла').waitFor()
    await page.getByRole('button', { name: 'ОК', exact: true }).click()
    await page.getByRole('textbox', { name: 'Пароль' }).fill('Tarvik2026')
    await button(page, 'Войти').click()
    await seeTransfer(page, '777')
  },
)

test('a new session offers to go on where the last one broke off, but not after a sign-out', async () => {
  setSessionSync('ASK')
  const lost = await open('phone', '#/paymentMyself')
  await fillTransfer(lost, '42')
  await untilSaved('"42')
  await lost.context().close()

  const page = await open('phone', '')
  await page.getByText('Хотите продолжить прерванный сеанс?').waitFor()
  await button(page, 'Продолжить').click()
  await seeTransfer(page, '42')

  await page.goto(`${bank.url}#/bankServicesListMobile`)
  await button(page, 'Выйти').click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Выйти' }).click()
  await page.getByRole('textbox', { name: 'Пароль' }).fill('Tarvik2026')
  await button(page, 'Войти').click()
  await seeMain(page)
  await page.waitForTimeout(1000)
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})
