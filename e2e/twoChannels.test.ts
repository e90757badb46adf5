/*
 * Signs one customer in on several devices at once and checks how a half-filled form travels
 * between them through the bank. A test usually fills a form on one device, waits until the
 * sandbox's store contains it, and then looks at another device. The store belongs to customer
 * 1001, and its saved values are searched as plain text. Comparing what each device shows with
 * what is stored tells which form was shared, kept apart or replaced.
 */
import { endAllSessions } from '@sandbox/omni/crossChannel'
import type { Page } from 'playwright-core'
import { afterEach, expect, test, vi } from 'vitest'
import { choose, codeField, openBank, sendCode, signIn } from './browser'

// Several devices share the machine.
vi.setConfig({ testTimeout: 120_000 })

const bank = openBank()
/**
 * Changes the settings in place. If the bank has no such section, the assignment goes to a new
 * object and has no effect.
 */
const setSessionSync = (syncSessionType: string) =>
  Object.assign(bank.sandbox.bank.configs.omni ?? {}, { syncSessionType })

afterEach(() => {
  // The bank is shared by the tests, so the mode that the last one sets is put back.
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

/**
 * Expects the card and the savings account that fillTransfer chooses. The sum is given as the
 * field shows it: 2500,5 when typed, 2 500,5 when read.
 */
async function seeTransfer(page: Page, sum: string) {
  await field(page, 'Источник списания').getByText('МИР').waitFor()
  await field(page, 'Получатель').getByText('Копилка').waitFor()
  await expect.poll(() => amount(page).inputValue(), { timeout: 15_000 }).toBe(sum)
}

/**
 * The address is given before the sign-in, so the customer arrives at the form right after it.
 */
async function open(width: 'phone' | 'desktop', path: string) {
  const page = await bank.open(width, path)
  await signIn(page)
  return page
}

test('an account that was chosen on the desktop is opened on the phone', async () => {
  const desktop = await open('desktop', '#/accountRequest')
  await choose(desktop, 'Тип счета', 'Текущий счет')
  await choose(desktop, 'Валюта счета', 'Российский рубль')
  // The phone may open only when the bank has the currency, the last of the two choices; otherwise
  // it could find a half-filled form.
  await untilSaved('"currencyId":"810"')

  const phone = await open('phone', '#/accountRequest')
  await field(phone, 'Валюта счета').getByText('Российский рубль').waitFor()
  await phone.getByRole('checkbox').check()
  // That something doesn't arrive can't be waited for, so the tick gets a second and a half to
  // reach the desktop. Consent given on one device must not appear on the other.
  await phone.waitForTimeout(1500)
  expect(await desktop.getByRole('checkbox').isChecked()).toBe(false)
  await button(phone, 'Открыть счет').click()
  await sendCode(phone)
  await button(phone, 'Готово').click()
  // Once the account is open, the desktop's form has to be empty again.
  await field(desktop, 'Тип счета').getByText('Выбрать тип счета').waitFor()
})

test('two devices never mix their payments, and the newest is the one that is kept', async () => {
  const phone = await open('phone', '#/paymentMyself')
  const desktop = await open('desktop', '#/paymentMyself')
  await fillTransfer(phone, '100')
  await seeTransfer(desktop, '100')
  // Without a connection the phone's new sum stays on the phone, while the desktop changes the
  // account. Now there are two versions of one payment.
  await phone.context().setOffline(true)
  await amount(phone).fill('2500,5')
  await choose(desktop, 'Источник списания', '6605')
  await untilSaved('account-6605')
  await phone.context().setOffline(false)
  const another = await open('phone', '#/paymentMyself')
  await field(another, 'Источник списания').getByText('Текущий счет').waitFor()
  // The third device gets the desktop's version whole: its account with the sum of 100, and
  // nothing of the 2500,5.
  expect(await amount(another).inputValue()).toBe('100')
  await seeTransfer(phone, '2 500,5')
  // This makes the phone's version the newest. The third device, where nothing was typed, follows
  // it, while the desktop keeps its own account and sum.
  await amount(phone).fill('2600')
  await untilSaved('2600')
  await seeTransfer(another, '2 600')
  expect(await amount(desktop).inputValue()).toBe('100')
  await field(desktop, 'Источник списания').getByText('Текущий счет').waitFor()
})

test('a payment that was brought by a link leaves the one that was begun alone', async () => {
  const phone = await open('phone', '#/paymentMyself')
  await fillTransfer(phone, '300')
  // The closing quote is left out, so the sum is found whether it is stored as 300 or with
  // decimals.
  await untilSaved('"300')
  const desktop = await open('desktop', '#/paymentMyself?from=account-6605&to=deposit-1520&amount=77')
  await expect.poll(() => amount(desktop).inputValue(), { timeout: 15_000 }).toBe('77')
  // Even when it is edited, the link's payment must not take the place of the stored one.
  await amount(desktop).fill('78')
  // The detour leaves the form, so that the next address opens it anew and without the link's
  // values.
  await desktop.goto(`${bank.url}#/main`)
  await desktop.goto(`${bank.url}#/paymentMyself`)
  await seeTransfer(desktop, '300')
  expect(await amount(phone).inputValue()).toBe('300')
})

test('a button that names the receiver opens a new payment, which replaces the older one once it is filled', async () => {
  const phone = await open('phone', '#/paymentMyself')
  await fillTransfer(phone, '400')
  await untilSaved('"400')
  const desktop = await open('desktop', '#/paymentMyself?to=account-6605')
  const receiver = field(desktop, 'Получатель')
  await receiver.getByText('Текущий счет').waitFor()
  // The receiver comes from the address, and nothing of the older payment is mixed in. As long as
  // nothing is filled in, the older one stays stored, which the return to the bare address shows.
  expect(await amount(desktop).inputValue()).toBe('')
  await desktop.goto(`${bank.url}#/main`)
  await desktop.goto(`${bank.url}#/paymentMyself`)
  await seeTransfer(desktop, '400')

  await desktop.goto(`${bank.url}#/paymentMyself?to=account-6605`)
  await receiver.getByText('Текущий счет').waitFor()
  await amount(desktop).fill('5')
  await untilSaved('"amount":"5"')
  // The phone keeps showing its own payment while the form is open. It finds the newer one only
  // after leaving the form and coming back.
  await seeTransfer(phone, '400')
  await phone.goto(`${bank.url}#/main`)
  await phone.goto(`${bank.url}#/paymentMyself`)
  await field(phone, 'Получатель').getByText('Текущий счет').waitFor()
  expect(await amount(phone).inputValue()).toBe('5')
})

test('a transfer is there again, also elsewhere, when its code window is closed', async () => {
  const phone = await open('phone', '#/paymentMyself')
  await fillTransfer(phone, '333')
  const desktop = await open('desktop', '#/paymentMyself')
  await seeTransfer(desktop, '333')
  await button(phone, 'Далее').click()
  await codeField(phone).waitFor()
  await button(phone, 'Отменить').click()
  // The sum comes back from the code step with its decimals, on the other device too.
  await seeTransfer(phone, '333,00')
  await seeTransfer(desktop, '333,00')
})

test('a transfer whose code window is open on two devices is signed once', async () => {
  const phone = await open('phone', '#/paymentMyself')
  await fillTransfer(phone, '222')
  const desktop = await open('desktop', '#/paymentMyself')
  await seeTransfer(desktop, '222')
  // Both windows must be open before either code is sent, or the second device would have nothing
  // to sign.
  for (const page of [phone, desktop]) {
    await button(page, 'Далее').click()
    await codeField(page).waitFor()
  }
  await sendCode(phone)
  await button(phone, 'Готово').waitFor()
  await sendCode(desktop)
  await desktop.getByText('уже подписывают на другом вашем устройстве').waitFor()
  await desktop.getByRole('button', { name: 'ОК', exact: true }).click()
  // The payment has been made, so the refused device must not keep a form that could send it
  // again.
  await expect.poll(() => amount(desktop).inputValue()).toBe('')
})

test.each(['phone', 'desktop'] as const)(
  'a customer whose session has ended finds the filled form after the next sign-in (%s)',
  async width => {
    const page = await open(width, '#/paymentMyself')
    await fillTransfer(page, '777')
    await untilSaved('"777')
    // The sessions are ended at the bank, so the page learns of it without any action by the
    // customer.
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
  // Closing the context takes the device away without a sign-out, which is the break that the next
  // session should offer to mend.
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
  // A count of zero would also be met before the offer had time to appear, so it gets a second.
  await page.waitForTimeout(1000)
  expect(await page.getByRole('alertdialog').count()).toBe(0)
})
