/*
 * Checks how the frame around the pages handles going back and keyboard focus. The phone test
 * sends back presses to the document and watches whether an open sheet closes or the page changes.
 * The desktop test signs in and opens pages and menus by key presses, so every step depends on
 * where the focus was left by the one before.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

/** A second step back within half a second counts as the same press. */
const untilNextPress = (page: Page) => page.waitForTimeout(500)

/**
 * A desktop browser has no such key, so the event is dispatched by script. It is cancelable, which
 * lets a listener call `preventDefault` on it.
 */
const pressBackKey = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('backbutton', { cancelable: true })))

test('on a phone the back key closes what lies over the page, then goes back', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await page.getByRole('link', { name: 'Платежи', exact: true }).click()
  await page.getByRole('button', { name: 'Поиск' }).click()
  // A locator is no fixed element: this one stands for whichever dialog is open, first the search
  // and at the end the notifications.
  const sheet = page.getByRole('dialog')
  await sheet.getByRole('searchbox').fill('личная')
  await pressBackKey(page)
  await sheet.waitFor({ state: 'detached' })
  // One press must do one thing: the sheet is gone, and the address still has to be that of the
  // payments page.
  expect(page.url()).toContain('#/paymentsListMobile')

  await page.getByRole('button', { name: 'Поиск' }).click()
  await sheet.getByRole('searchbox').fill('личные данные')
  await sheet.getByRole('button', { name: 'Личная информация' }).click()
  await page.getByRole('heading', { name: 'Личные данные' }).waitFor()
  await sheet.waitFor({ state: 'detached' })
  // Choosing a result has just closed the sheet and changed the page. The pause makes the key
  // press that follows count as a separate step.
  await untilNextPress(page)
  await pressBackKey(page)
  await page.locator('[aria-current=page]', { hasText: 'Платежи' }).waitFor()

  await page.getByRole('link', { name: 'История' }).click()
  await untilNextPress(page)
  await page.getByRole('button', { name: 'Назад' }).click()
  await page.locator('[aria-current=page]', { hasText: 'Платежи' }).waitFor()
  await page.getByRole('link', { name: 'Главная' }).click()
  await page.getByRole('button', { name: 'Уведомления: 7' }).click()
  await sheet.getByText('Подключите СБП').click()
  await page.getByRole('heading', { name: 'Подключение к СБП' }).waitFor()
})

test('a wide page is used with the keyboard alone', async () => {
  const page = await bank.open('desktop')
  // `and` demands that both locators match the same element. The test types without clicking, so
  // the text would be lost if the login field did not have the focus yet.
  await page.getByRole('textbox', { name: 'Логин' }).and(page.locator(':focus')).waitFor()
  await page.keyboard.type('anna')
  await page.keyboard.press('Tab')
  await page.keyboard.type('Tarvik2026')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
  const focused = (name: string) => page.locator(':focus', { hasText: name }).waitFor()

  // `press` focuses the link itself before it sends Enter, so no Tab presses are needed to reach
  // it.
  await page.getByRole('link', { name: 'Карты', exact: true }).press('Enter')
  await page.getByRole('heading', { name: 'Карты', level: 1 }).waitFor()
  // The new page has the focus: the next stop is its own arrow.
  await page.keyboard.press('Tab')
  expect(await page.locator(':focus').getAttribute('aria-label')).toBe('Назад')

  await page.getByRole('button', { name: 'Поиск' }).press('Enter')
  await page.keyboard.type('курс')
  await page.keyboard.press('Escape')
  await focused('Поиск по приложению')

  await page.getByRole('button', { name: 'Еще' }).press('Enter')
  await page.keyboard.press('Tab')
  await focused('Личные финансы')
  await page.keyboard.press('Escape')
  // Closing the menu has to return the focus to the button that opened it, or the next Tab would
  // start from somewhere else.
  await focused('Еще')
})
