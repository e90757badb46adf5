/*
 * Recalls a payment and then meets the recall again in the payment's window, in its printed
 * version and in the history of requests. An inspector attached after the sign-in looks for faults
 * at several stops; it must see the page at rest, so each check waits for that first.
 */
import { expect, test } from 'vitest'
import { dialogOf, expectInWindow, openBank, sign, signIn } from './browser'
import { inspect } from './pageInspector'

const bank = openBank()

test('a payment is recalled by two taps, and the recall heads a year of requests', async () => {
  const page = await bank.open('phone')
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await signIn(page)
  await page.getByRole('heading', { name: 'Главная' }).waitFor()
  const inspector = await inspect(page)
  const expectNoFaults = async () => {
    // findings() also empties what was heard since the last call, so each check reports only its
    // own stretch of the journey.
    await inspector.rest()
    expect(await inspector.findings()).toEqual([])
  }
  const openPayment = () => page.locator('.ryx-operation').getByRole('button', { name: 'Квартплата' }).first().click()

  // Changing only the hash keeps the document, and with it the tools that inspect has put into the
  // page.
  await page.evaluate(() => location.assign('#/operations'))
  await openPayment()
  await dialogOf(page).getByRole('button', { name: 'Отозвать' }).click()
  await page.getByLabel('Причина').fill('Ошибка в сумме')
  await expectNoFaults()
  await page.getByRole('button', { name: 'Отозвать документ' }).dblclick()
  await sign(page)
  await dialogOf(page).getByText('Операция успешна').waitFor()
  await dialogOf(page).getByRole('button', { name: 'Готово' }).click()
  expect(bank.sandbox.bank.documents.list).toHaveLength(1)
  // After a recall the client opens the payment's form, to make it again.
  await page.waitForURL(/#\/service\/4103/)

  await page.evaluate(() => location.assign('#/operations'))
  await openPayment()
  await dialogOf(page).getByRole('button', { name: /отзыв/i }).click()
  await page.getByText('Ошибка в сумме').waitFor()
  const printed = page.getByRole('link', { name: 'Версия для печати' })
  const address = await printed.evaluate((link: HTMLAnchorElement) => link.href)
  // page.request shares the browser context's cookies, so the file is fetched as the signed-in
  // customer.
  expect((await page.request.get(address)).headers()['content-type']).toBe('application/pdf')
  await expectNoFaults()

  await page.evaluate(() => location.assign('#/serviceHistory'))
  await page.getByRole('button', { name: 'Заявление на отзыв' }).click()
  await expectInWindow(page, 'Ошибка в сумме', 'Квартплата')
  await dialogOf(page).getByRole('button', { name: 'Версия для печати' }).waitFor()
  await expectNoFaults()
  await page.keyboard.press('Escape')

  await page.getByRole('button', { name: 'Период', exact: true }).click()
  await dialogOf(page).getByRole('button', { name: 'За все время' }).click()
  const oldest = page.getByText('№ 3871')
  // The wheel scrolls whatever lies under the pointer. Each poll scrolls 2000 px further and
  // counts again, until the oldest request has been loaded.
  await page.mouse.move(200, 400)
  await expect.poll(() => page.mouse.wheel(0, 2000).then(() => oldest.count()), { timeout: 30_000 }).toBe(1)
})
