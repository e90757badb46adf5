import type { Page } from 'playwright-core'
import { afterEach, expect, test } from 'vitest'
import { openBank, signIn } from './browser'

const bank = openBank()

afterEach(() => bank.stand.faults.clear())

const plain = (text: string) => text.replace(/\s/g, ' ')
const group = (page: Page, name: string) =>
  page.locator('section', { has: page.getByRole('heading', { name, exact: false }) })
const balance = (page: Page) => page.locator('section', { has: page.getByRole('heading', { name: 'Доступно' }) })
const refresh = (page: Page) => balance(page).getByRole('button', { name: 'Обновить' })
const salaryCard = () => {
  const card = bank.stand.bank.productsOf('1001').cards.find(({ name }) => name === 'Зарплатная')
  if (!card) throw new Error('The demo customer has lost his salary card')
  return card
}

test.each(['phone', 'desktop'] as const)(
  'the customer sees what he has to the kopeck, also after a reload (%s)',
  async width => {
    const page = await bank.open(width)
    await signIn(page)
    await balance(page).getByText('384 516').waitFor()
    expect(plain(await balance(page).innerText())).toMatch(/384 516 ?,27 ₽.*1 250 ?,40 \$/)
    await page.reload()
    await balance(page).getByText('384 516').waitFor()

    const rows = plain(await group(page, 'Счета').first().innerText())
    expect(rows).toContain('213 266,15 ₽')
    expect(rows).not.toContain('40 000')
    await group(page, 'Вклады').getByText('Вклад «Копилка»').click()
    await page.waitForURL(/#\/depositsMobile\?item=deposit-1520$/)
  },
)

test('new figures come when they are asked for, but not too often', async () => {
  const page = await bank.open('phone')
  await signIn(page)
  await balance(page).getByText('384 516').waitFor()
  const card = salaryCard()
  const products = bank.stand.bank.productsOf('1001')
  for (const kind of ['accounts', 'cards', 'deposits', 'credits', 'brokerageAccounts']) {
    products.renewedAt.set(kind, new Date(Date.now() - 26_000))
  }
  await page.reload()
  await balance(page).getByText('384 516').waitFor()
  products.cards = products.cards.map(one => (one === card ? { ...one, balance: '52310.73' } : one))
  await refresh(page).click()
  const dialog = page.getByRole('alertdialog')
  await dialog.getByText('Остатки будут обновлены через').waitFor()
  await dialog.waitFor({ state: 'detached' })
  await balance(page).getByText('384 517').waitFor()
  products.cards = products.cards.map(one => (one.id === card.id ? card : one))
})

test('a list that can’t be read says so, and old figures stay', async () => {
  bank.stand.faults.add({ path: 'v1/cards', status: 500 })
  const page = await bank.open('phone')
  await signIn(page)
  await group(page, 'Карты').getByText('Ошибка при получении данных').waitFor()
  await group(page, 'Счета').getByText('Текущий счёт').first().waitFor()
  await balance(page).getByText('Не удалось получить остатки').waitFor()

  bank.stand.faults.clear()
  await group(page, 'Карты').getByRole('button', { name: 'Обновить' }).click()
  await balance(page).getByText('384 516').waitFor()
  bank.stand.faults.add({ path: 'v1/cards', status: 500 })
  await page.clock.install()
  await page.clock.fastForward('00:31')
  await refresh(page).click()
  await group(page, 'Карты').getByText('Последнее обновление').waitFor()
  await balance(page).getByText('Последнее обновление').waitFor()
  await balance(page).getByText('384 516').waitFor()
})
