/*
 * Checks the home page: balances, their refresh, offers and banners, and how it bears failed or
 * malformed answers. The helpers find sections by their headings, and `setSalary` changes one card
 * in the sandbox to make the total move. The sandbox is shared, so faults and that balance are put
 * back after every test. Some tests replace the page's clock to skip waiting times.
 */
import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

afterEach(() => {
  bank.sandbox.faults.clear()
  // The total of 265 576 that several tests expect holds only with this balance.
  setSalary('52310.00')
})

/**
 * Amounts may contain no-break spaces and line breaks. `\s` matches both, and each one becomes an
 * ordinary space, so the expected strings can be written plainly.
 */
const plain = (text: string) => text.replace(/\s/g, ' ')
/**
 * With `exact: false` a part of the heading is enough, so several sections can match; that is why
 * 'Счета' is used with `first()` below.
 */
const group = (page: Page, name: string) =>
  page.locator('section', { has: page.getByRole('heading', { name, exact: false }) })
const balance = (page: Page) => page.locator('section', { has: page.getByRole('heading', { name: 'Доступно' }) })
const refresh = (page: Page) => balance(page).getByRole('button', { name: 'Обновить' })
function setSalary(balance: string) {
  const products = bank.sandbox.bank.productsOf('1001')
  // Builds a new list in which just this card is replaced by a changed copy; the other cards stay
  // the same objects.
  products.cards = products.cards.map(card => (card.id === 'card-4417' ? { ...card, balance } : card))
}

test.each(['phone', 'desktop'] as const)(
  'the customer sees their balances to the kopeck, also after a reload (%s)',
  async width => {
    const page = await bank.open(width)
    await signIn(page)
    await balance(page).getByText('265 576').waitFor()
    expect(plain(await balance(page).innerText())).toMatch(/265 576 ?,15 ₽.*1 250 ?,40 \$/)
    await page.reload()
    await balance(page).getByText('265 576').waitFor()

    const rows = plain(await group(page, 'Счета').first().innerText())
    // The figures agree with each other: 213 266,15 here and 52 310,00 on the card make the 265
    // 576,15 shown as available.
    expect(rows).toContain('213 266,15 ₽')
    expect(rows).not.toContain('40 000')
    await group(page, 'Вклады').getByText('Вклад «Копилка»').click()
    await page.waitForURL(
      width === 'phone' ? /#\/depositsMobile\?item=deposit-1520$/ : /#\/deposits\?item=deposit-1520$/,
    )
  },
)

test('new figures come when they are asked for, but not too often', async () => {
  const page = await bank.open('phone')
  // Marks the cards as renewed just now, so that the refresh below comes too early and is answered
  // with a countdown.
  bank.sandbox.bank.productsOf('1001').renewedAt.set('cards', new Date())
  await signIn(page)
  await balance(page).getByText('265 576').waitFor()
  // 85 kopecks more turn 265 576,15 into 265 577,00, so the change shows in the whole roubles.
  setSalary('52310.85')
  // From here on the page's timers follow a clock that the test controls. It has to be installed
  // before the click that starts the countdown; 32 seconds then pass at once.
  await page.clock.install()
  await refresh(page).click()
  const dialog = page.getByRole('alertdialog')
  await dialog.getByText('Остатки будут обновлены через').waitFor()
  await page.clock.fastForward('00:32')
  await dialog.waitFor({ state: 'detached' })
  await balance(page).getByText('265 577').waitFor()
})

test('a list that can’t be read says so, and old figures stay', async () => {
  bank.sandbox.faults.add({ path: 'v1/cards', status: 500 })
  const page = await bank.open('phone')
  await signIn(page)
  await group(page, 'Карты').getByText('Ошибка при получении данных').waitFor()
  await group(page, 'Счета').getByText('Текущий счет').first().waitFor()
  await balance(page).getByText('Не удалось получить остатки').waitFor()

  bank.sandbox.faults.clear()
  await group(page, 'Карты').getByRole('button', { name: 'Обновить' }).click()
  await balance(page).getByText('265 576').waitFor()
  // The fault returns after good figures have been shown. This time the old total must stay, with
  // the time of its last update, instead of the message from the first failure.
  bank.sandbox.faults.add({ path: 'v1/cards', status: 500 })
  await page.clock.install()
  await page.clock.fastForward('00:31')
  await refresh(page).click()
  await group(page, 'Карты').getByText('Последнее обновление').waitFor()
  await balance(page).getByText('Последнее обновление').waitFor()
  await balance(page).getByText('265 576').waitFor()
})

test('an offer leads to its request, and a banner that was closed stays away', async () => {
  const page = await bank.open('desktop')
  await signIn(page)
  await page.getByRole('button', { name: 'Открыть вклад «Копилка»' }).click()
  await page.waitForURL(/#\/depositRequest\?groupId=30&typeId=301$/)
  await page.goBack()
  const banner = page.getByRole('region', { name: 'Реклама' })
  await banner.getByRole('button', { name: 'Закрыть' }).first().click()
  await banner.waitFor({ state: 'detached' })
  await group(page, 'Вклады').getByRole('link', { name: 'Все' }).click()
  await page.waitForURL(/#\/deposits$/)
  await page.goBack()
  // The banner is counted once the home page is back; a count taken earlier could be zero merely
  // because nothing was drawn yet.
  await balance(page).waitFor()
  expect(await banner.count()).toBe(0)
})

test('a sum or a rate that is no number breaks neither the page nor the other rows', async () => {
  const page = await bank.open('phone')
  // Fetches the real answer and overwrites fields in its first record: a list a, b, c goes on as
  // changed a, b, c. The routes have to be in place before the sign-in, when the data is first
  // requested.
  const changeFirstRecord = (path: string, fields: object) =>
    page.route(`**/${path}*`, async route => {
      const { list } = await (await route.fetch()).json()
      await route.fulfill({ json: { list: [{ ...list[0], ...fields }, ...list.slice(1)] } })
    })
  await changeFirstRecord('v1/cards', { balance: 'много', expirationDate: 12 })
  await changeFirstRecord('rates/exchange', { rateSell: 'дорого', fractDigits: 'две' })
  await signIn(page)
  await page.getByText('Копилка').first().waitFor()
  await page.getByRole('rowheader', { name: 'EUR' }).waitFor()
  await balance(page).getByText('₽').first().waitFor()
})
