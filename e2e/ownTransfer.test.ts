/*
 * Drives transfers between a customer's own accounts in a browser against a sandbox bank, and
 * compares what the page shows with what the bank has booked. The tests share one bank, so what
 * one of them leaves behind can be there for the next; some therefore measure from a balance or a
 * number of documents read just before. Trouble is arranged on the bank's side, through its
 * faults, rates or outcomes, before the tap that has to meet it.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { choose, dialogOf, expectInWindow, openBank, sendCode, sign, signIn } from './browser'
import { inspect } from './pageInspector'

const bank = openBank()

// A fault added without a number of times would otherwise stay in force for the next test.
afterEach(() => {
  bank.sandbox.faults.clear()
})

/**
 * Asked anew at each call, so that a poll sees the bank's present state. An unknown id gives
 * undefined, which fails a comparison instead of throwing.
 */
const products = () => bank.sandbox.bank.productsOf('1001')
const accountRest = (id: string) => products().accounts.find(account => account.id === id)?.rest
const cardRest = (id: string) => products().cards.find(card => card.id === id)?.balance

const side = (page: Page, name: 'Источник списания' | 'Получатель') => page.getByRole('combobox', { name })
const next = (page: Page) => page.getByRole('button', { name: 'Далее' })

test('money goes from the card to the deposit once, however often the button is tapped', async () => {
  const page = await bank.open('phone')
  let sent = 0
  page.on('request', request => {
    if (request.method() === 'POST' && request.url().endsWith('/transfers/account')) sent += 1
  })
  await signIn(page)
  await page.getByRole('link', { name: 'Между своими' }).first().click()
  await choose(page, 'Источник списания', '4417')
  await choose(page, 'Получатель', 'Копилка')
  // The card holds 52 310,00, since 51 075,44 is left after 1 234,56. So 60 000 is refused, and
  // without a request: the count of requests must still end at 1.
  await page.getByRole('textbox', { name: 'Сумма' }).fill('60000')
  await next(page).click()
  await page.getByText('Недостаточно средств для перевода').waitFor()
  await page.getByRole('textbox', { name: 'Сумма' }).fill('1234,56')
  await page.getByText('Спишется 1 234,56 ₽').waitFor()

  // The request is held up for half a second, so the second tap falls while the first one is still
  // being answered. A client that let it through would raise the count to 2.
  bank.sandbox.faults.add({ path: 'v1/transfers/account', delay: 500, times: 1 })
  await next(page).dblclick()
  await expectInWindow(page, '1 234,56 ₽')
  await sign(page)
  await expectInWindow(page, '1 234,56 ₽')
  await expect
    .poll(() => [sent, cardRest('card-4417'), products().deposits[0]?.balance])
    .toEqual([1, '51075.44', '301234.56'])

  await page.getByRole('button', { name: 'Готово' }).click()
  await page.getByText('51 075,44 ₽').waitFor()
  await page.goto(`${bank.url}#/operations`)
  await page.getByText('1 234,56 ₽').first().click()
  await dialogOf(page).getByText('Повторить').click()
  await side(page, 'Получатель').getByText('Копилка').waitFor()
  await expect.poll(() => page.getByRole('textbox', { name: 'Сумма' }).inputValue()).toBe('1 234,56')
})

test('a side that is cleared is asked for again, and the other one stays', async () => {
  const page = await bank.open('phone', '#/paymentMyself?from=account-8402&to=account-6605&amount=10')
  await signIn(page)
  await page.getByText('1 $ =').waitFor()
  // Both sides have such a button, and the second belongs to the recipient. Later a click without
  // an index is enough: Playwright refuses to click a locator that matches two elements, so it
  // also proves that one button is left.
  await page.getByRole('button', { name: 'Очистить' }).nth(1).click()
  await page.getByText('1 $ =').waitFor({ state: 'detached' })
  await next(page).click()
  await side(page, 'Получатель').and(page.locator('[aria-invalid=true]')).waitFor()
  expect(await side(page, 'Источник списания').textContent()).toContain('$')

  // The main button is not tapped again: after the first refusal a side is marked as soon as it is
  // cleared.
  await page.getByRole('button', { name: 'Очистить' }).click()
  await side(page, 'Источник списания').and(page.locator('[aria-invalid=true]')).waitFor()
})

test('after a reload between the code and its answer a warning comes before the filled transfer', async () => {
  const page = await bank.open('phone', '#/paymentMyself?from=account-6605&to=deposit-1520&amount=10')
  await signIn(page)
  await next(page).click()
  const signed = bank.sandbox.bank.documents.list.length
  bank.sandbox.faults.add({ path: 'v1/confirm/validate', afterwards: true, lost: true })
  bank.sandbox.bank.documents.handling.outcome = 'lost'
  await sendCode(page)
  // The document must have reached the bank before the outcome is set back and the page reloaded,
  // or the reload could cut the request off. The outcome is set back by hand, because afterEach
  // clears only the faults.
  await expect.poll(() => bank.sandbox.bank.documents.list.length).toBe(signed + 1)
  bank.sandbox.bank.documents.handling.outcome = 'processed'
  await page.reload()
  await page.getByText('Проверьте историю операций').waitFor()
  await page.getByRole('button', { name: 'ОК', exact: true }).click()
  await page.reload()
  // The form is awaited first because count() does not wait: on a page that is still loading, zero
  // would prove nothing.
  await next(page).waitFor()
  expect(await page.getByText('Проверьте историю операций').count()).toBe(0)
})

test('dollars become roubles at the rate that the customer has seen', async () => {
  const page = await bank.open('desktop', '#/paymentMyself?from=account-8402&to=account-6605')
  await signIn(page)
  await page.getByText('1 $ = 92,40 ₽').waitFor()
  // 100,01 × 92,40 = 9 240,924, which is shown as 9 240,92.
  await page.getByRole('textbox', { name: 'Доллар США' }).fill('100,01')
  await page.getByText('9 240,92 ₽').waitFor()
  // The fee is requested last, so all other answers have arrived by now.
  await page.getByText('Спишется 100,01 $').waitFor()

  const { rates } = bank.sandbox.bank
  // Only the bank knows the new rate; the page goes on showing 92,40 until the transfer is
  // refused. The dollars stay as typed and the roubles are counted again: 100,01 × 91,15 = 9
  // 115,9115, so 9 115,91.
  bank.sandbox.bank.rates = rates.map(rate => ({ ...rate, rateBuy: '91.15' }))
  await next(page).click()
  await page.getByText('Курс изменился. Проверьте сумму и повторите перевод').waitFor()
  await page.getByRole('button', { name: 'ОК', exact: true }).click()
  await page.getByText('1 $ = 91,15 ₽').waitFor()
  await page.getByText('9 115,91 ₽').waitFor()

  await next(page).click()
  await expectInWindow(page, '100,01 $', '9 115,91 ₽')
  await sign(page)
  await expectInWindow(page, '100,01 $', '9 115,91 ₽')
  await expect.poll(() => [accountRest('account-8402'), accountRest('account-6605')]).toEqual(['1150.39', '222382.06'])
  await page.goto(`${bank.url}#/operations`)
  await page.getByText('100,01 $').first().waitFor()
})

test('a template is made on the page, changed, paid and deleted', async () => {
  const page = await bank.open('desktop', '#/paymentMyself?from=account-6605&to=deposit-1520&amount=100.5')
  await signIn(page)
  const name = page.getByRole('textbox', { name: 'Название шаблона' })
  const closeMessage = async (text: string, button = 'ОК') => {
    await page.getByText(text).waitFor()
    await page.getByRole('alertdialog').getByRole('button', { name: button, exact: true }).click()
  }
  await page.getByText('Сохранить как шаблон').click()
  await name.fill('Откладываю')
  await page.getByRole('button', { name: 'Шаблон платежа' }).click()
  await closeMessage('Шаблон успешно сохранен')
  // A template that has just been saved has nothing to change. The click on this button further
  // down waits until the new sum has enabled it.
  await page.getByRole('button', { name: 'Изменить шаблон', disabled: true }).waitFor()

  await page.goto(`${bank.url}#/templates/services`)
  await page.getByText('Откладываю').click()
  await page.getByRole('heading', { name: 'Шаблон «Откладываю»' }).waitFor()
  await page.getByRole('textbox', { name: 'Сумма' }).fill('200')
  await page.getByRole('button', { name: 'Изменить шаблон' }).click()
  await closeMessage('Шаблон успешно изменен')

  const before = Number(accountRest('account-6605'))
  await next(page).click()
  await expectInWindow(page, '200,00 ₽')
  await sign(page)
  // With its default precision toBeCloseTo accepts a difference below 0.005, which absorbs the
  // error of subtracting floating-point numbers but not a missing kopeck.
  await expect.poll(() => Number(accountRest('account-6605'))).toBeCloseTo(before - 200)
  await page.getByRole('button', { name: 'Готово' }).click()

  await page.goto(`${bank.url}#/templates/services`)
  await page.getByText('Откладываю').click()
  await expect.poll(() => page.getByRole('textbox', { name: 'Сумма' }).inputValue()).toBe('200,00')
  await page.getByRole('button', { name: 'Удалить шаблон' }).click()
  await closeMessage('Вы действительно хотите удалить шаблон?', 'Удалить')
  await closeMessage('Шаблон успешно удален')
  // Another template shows that the list has been drawn, so the zero that follows means deleted
  // and not yet to come.
  await page.getByText('В копилку').waitFor()
  expect(await page.getByText('Откладываю').count()).toBe(0)
})

test('after a tab was closed between the code and its answer, only its customer is warned at the next sign-in', async () => {
  const page = await bank.open('phone', '#/paymentMyself?from=account-6605&to=deposit-1520&amount=10')
  const warning = 'Проверьте историю операций'
  // Tabs of one browser context share cookies and storage, so a new tab can find both the sign-in
  // and the traces of a transfer that another tab has left.
  const openTab = async () => {
    const tab = await page.context().newPage()
    await tab.goto(bank.url)
    return tab
  }
  const seeNoWarning = async (tab: Page) => {
    await tab.getByRole('heading', { name: 'Главная' }).first().waitFor()
    // A warning could still come after the heading, so the tab must be at rest before the count,
    // which is taken at once.
    await (await inspect(tab)).rest()
    expect(await tab.getByText(warning).count()).toBe(0)
  }
  await signIn(page)
  await next(page).click()
  const signed = bank.sandbox.bank.documents.list.length
  // Limited to one time, so that codes sent later, such as the one at Pavel's sign-in, get their
  // answers.
  bank.sandbox.faults.add({ path: 'v1/confirm/validate', afterwards: true, lost: true, times: 1 })
  await sendCode(page)
  await expect.poll(() => bank.sandbox.bank.documents.list.length).toBe(signed + 1)
  // The first tab is still open here and may yet get its answer, so the second one must not warn.
  const second = await openTab()
  await seeNoWarning(second)
  await page.close()
  await second.close()

  const others = await openTab()
  await others.getByRole('button', { name: 'Я не Анна' }).click()
  await signIn(others, 'pavel')
  await sendCode(others)
  await seeNoWarning(others)
  await others.close()

  const own = await openTab()
  await own.getByRole('button', { name: 'Я не Павел' }).click()
  await signIn(own)
  await own.getByText(warning).waitFor()
})
