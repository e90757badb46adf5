/*
 * Runs two journeys over accounts, one on a phone and one on a desktop, against one sandbox that
 * both share. The first renames an account, hides it and restores it; the second reads operations,
 * mails the bank details and closes a different account. Much of the checking is done through the
 * address, which has to follow what the customer does.
 */
import type { Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import { dialogOf, openBank, sign, signIn } from './browser'

const bank = openBank()

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first().click()
/**
 * Polls, because the address changes some time after the click that causes it; the part before the
 * hash is ignored.
 */
const expectAddress = (page: Page, address: string) => expect.poll(() => new URL(page.url()).hash).toBe(address)
/**
 * Waits until the alert is gone, so that it can't catch the next click of the journey.
 */
const answerAlert = async (page: Page, text: string) => {
  const alert = page.getByRole('alertdialog').filter({ hasText: text })
  await alert.getByRole('button').last().click()
  await alert.waitFor({ state: 'detached' })
}

test('on a phone the customer looks through their accounts, renames one, hides it and finds it again', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await press(page, /Счет в долларах/)
  await page.getByRole('heading', { name: 'Счет в долларах' }).waitFor()
  await page.locator('.ryx-product-slider ul').evaluate(row => {
    // The finger ends a movement of the carousel's own.
    row.dispatchEvent(new Event('pointerdown', { bubbles: true }))
    // Moves by 85% of the visible width, which is 331.5 px if the row fills the 390 px phone. The
    // address must then name the neighbouring account.
    row.scrollBy({ left: row.clientWidth * 0.85 })
  })
  await expectAddress(page, '#/accountsMobile?item=account-2290')

  await page.getByRole('main').getByRole('button', { name: 'Прочее' }).click()
  await press(page, 'Переименовать')
  await page.getByRole('textbox', { name: 'Название' }).fill('На отпуск')
  await press(page, 'Сохранить')
  await answerAlert(page, 'Имя счета успешно изменено')
  await page.getByRole('heading', { name: 'На отпуск' }).waitFor()
  // One step back must reach the main page, so neither the swipe nor the renaming may leave an
  // entry of its own in the history.
  await page.goBack()
  await expectAddress(page, '#/main')

  await page.goto(`${bank.url}#/accounts`)
  await press(page, /Текущий счет/)
  await dialogOf(page)
    .getByRole('button', { name: /^Текущий счет/ })
    .click()
  await page.getByRole('option', { name: 'На отпуск' }).click()
  await expectAddress(page, '#/accounts?item=account-2290')
  // The list has to be gone first, so that Escape closes the window and not the list.
  await page.getByRole('option').first().waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await expectAddress(page, '#/accounts')

  await page.goto(`${bank.url}#/accountHide/account-2290`)
  // The goto above changes only the hash, which loads nothing anew. The reload makes the page
  // build itself from its address alone.
  await page.reload()
  await press(page, 'Скрыть счет')
  await answerAlert(page, 'Счет «На отпуск» *2290 успешно скрыт')
  await page.goto(`${bank.url}#/hiddenProducts`)
  await page.getByRole('textbox', { name: 'Данные скрытого продукта' }).fill('2290')
  await page.getByRole('radio', { name: 'На отпуск' }).check()
  await press(page, 'Восстановить')
  await answerAlert(page, 'восстановлена')
})

test('from a pasted address the customer looks at an operation, mails the bank details and closes the account', async () => {
  const page = await bank.open('desktop', '#/accounts?item=account-8402')
  await signIn(page)
  await press(page, 'История операций')
  await dialogOf(page).locator('.ryx-operation button').first().click()
  await page.locator('.ryx-product-window').waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await page.locator('[aria-current="page"]', { hasText: 'История операций' }).waitFor()

  await press(page, 'Платёжные реквизиты')
  const printed = await page.getByRole('link', { name: 'Распечатать' }).getAttribute('href')
  // This fetch runs in the test's process, without the browser's cookies, so the link must work by
  // itself. A missing link becomes an empty address, on which fetch throws.
  expect((await fetch(printed ?? '')).headers.get('content-type')).toBe('application/pdf')
  // The sandbox runs in this process and prints its mail, so the spy both counts the mail and
  // keeps it out of the test's output.
  const mail = vi.spyOn(console, 'log').mockImplementation(() => {})
  await press(page, 'Отправить на e-mail')
  // Exact, because the name of the button just pressed begins with the same word.
  await page.getByRole('button', { name: 'Отправить', exact: true }).click()
  await answerAlert(page, 'Реквизиты отправлены.')
  expect(mail).toHaveBeenCalledOnce()
  await page.keyboard.press('Escape')

  await press(page, 'Закрыть счет')
  await page.getByRole('radio', { name: 'на свой счет' }).check()
  for (const field of ['Зачислить остаток', 'списания комиссии']) {
    await page.getByRole('combobox', { name: field }).click()
    await page.getByRole('option', { name: 'Текущий счет' }).click()
    // Both fields offer the same account, so the first list must be gone before the second one is
    // opened.
    await page.getByRole('option').first().waitFor({ state: 'detached' })
  }
  await page.getByRole('checkbox').check()
  // Looked up within the page's form, because the button that led here has the same name.
  await page.locator('#AccountClosePage').getByRole('button', { name: 'Закрыть счет' }).click()
  expect(await sign(page)).toBeTruthy()
  await press(page, 'Готово')
  // The dollars at 92.40, less the fee.
  await page
    .getByRole('button', { name: /Текущий счет.*328\s653,11/ })
    .first()
    .waitFor()
})
