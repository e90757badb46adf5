/*
 * Tests the history of operations: finding one by period and name, saving a signed payment as a
 * template, and recovering from a failed read. `openHistory` takes a page through the sign-in to a
 * list that has rows, and the tests continue from there. The failure test walks that path itself,
 * because its list has no rows at first. Faults are set in the sandbox that the tests share and
 * are cleared after each one.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { openBank, sendCode, signIn } from './browser'

const bank = openBank()

// A test that fails halfway never reaches its own `clear`, and its fault would spoil the tests
// after it.
afterEach(() => bank.sandbox.faults.clear())

const rows = (page: Page) => page.locator('.ryx-operation')
const search = (page: Page) => page.getByRole('textbox', { name: 'Поиск по платежам' })

async function openHistory(page: Page) {
  await signIn(page)
  await page.getByRole('link', { name: 'История' }).first().click()
  await page.getByRole('heading', { name: 'История операций' }).waitFor()
  // The heading alone does not prove that the operations have been read, so the first row is
  // awaited too.
  await rows(page).first().waitFor()
}

test.each(['phone', 'desktop'] as const)(
  'an operation is found by its period and its name, and the filter is still there after a look at it (%s)',
  async width => {
    const page = await bank.open(width)
    await openHistory(page)
    await page.getByRole('button', { name: 'Период' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Месяц', exact: true }).click()
    await search(page).fill('аптека')
    const found = rows(page).filter({ hasText: 'Аптека «Ромашка»' })
    await found.first().waitFor()
    const count = await rows(page).count()
    // Comparing two counts shows that nothing else is left in the list: 3 matching rows out of 3
    // pass, 3 out of 5 fail. Waiting for the first match would not notice the other rows.
    expect(await found.count()).toBe(count)

    await found.first().click()
    const operation = page.getByRole('dialog')
    await operation.getByRole('heading', { name: 'Аптека «Ромашка»' }).waitFor()
    await page.keyboard.press('Escape')
    await operation.waitFor({ state: 'detached' })
    // After the closing, the typed text, the number of rows and the period label must all be as
    // they were.
    expect(await search(page).inputValue()).toBe('аптека')
    expect(await rows(page).count()).toBe(count)
    await page.getByText('За месяц', { exact: true }).waitFor()
  },
)

test('a signed payment is kept as a template, not the operation that was looked at before', async () => {
  const page = await bank.open('phone')
  await openHistory(page)
  await rows(page).filter({ hasText: 'Квартплата' }).first().click()
  await page.getByRole('dialog').getByText('Квартплата').first().waitFor()
  await page.keyboard.press('Escape')

  await page.getByRole('button', { name: 'Подписать' }).click()
  await sendCode(page)
  await page.getByRole('button', { name: 'Шаблон платежа' }).click()
  await page.getByRole('textbox', { name: 'Название шаблона' }).fill('Ремонт')
  // The wait is set up before Enter is pressed, since it sees just the requests that start after
  // the call. It is awaited further down.
  const saved = page.waitForRequest(request => request.url().includes('/templates/operations/'))
  await page.keyboard.press('Enter')
  const paid = bank.sandbox.bank.operations.get('1001')?.find(({ description }) => description === 'Ремонт кухни')
  // The address must end in the id of the payment just signed, not of the one opened earlier. If
  // the sandbox has no such payment, the pattern ends in `undefined` and the match fails.
  expect((await saved).url()).toMatch(new RegExp(`/${paid?.id}$`))
  await page.getByText('Шаблон успешно сохранен').waitFor()
})

test('without a connection the history says so, and can be read again', async () => {
  bank.sandbox.faults.add({ path: 'v1/operations', status: 500 })
  const page = await bank.open('phone')
  await signIn(page)
  await page.getByRole('link', { name: 'История' }).first().click()
  await page.getByText('Ошибка при получении данных').waitFor()
  bank.sandbox.faults.clear()
  await page.getByRole('button', { name: 'Обновить' }).click()
  await rows(page).first().waitFor()
})
