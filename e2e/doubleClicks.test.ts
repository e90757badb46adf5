import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { dialogOf, openBank, signIn } from './browser'

const bank = openBank()

/** Quick presses at one place, as a finger or a mouse makes them, whatever has come there meanwhile. */
async function press(page: Page, target: Locator, times: number) {
  await target.scrollIntoViewIfNeeded()
  // Opening windows move for a moment.
  await target.click({ trial: true })
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  const place = [x + width / 2, y + height / 2] as const
  const isTouch = await page.evaluate(() => navigator.maxTouchPoints > 0)
  if (isTouch) for (let count = 0; count < times; count += 1) await page.touchscreen.tap(...place)
  else await page.mouse.click(...place, { clickCount: times })
}

test.each(['phone', 'desktop'] as const)('on a %s a double click opens a window and leaves it open', async device => {
  const page = await bank.open(device, '#/operations')
  await signIn(page)
  await press(page, page.getByRole('button', { name: 'Фильтр' }), 2)
  await dialogOf(page).getByRole('button', { name: 'Календарь' }).first().click()
  const year = page.getByRole('textbox', { name: 'Год' })
  const shown = Number(await year.inputValue())
  await press(page, page.getByRole('button', { name: 'Предыдущий месяц' }), 12)
  await expect.poll(() => year.inputValue()).toBe(String(shown - 1))
})

test.each(['phone', 'desktop'] as const)('on a %s a double click answers no question', async device => {
  const page = await bank.open(device, '#/paymentPrivate?templateId=700001')
  await signIn(page)
  await press(page, page.getByRole('button', { name: 'Удалить шаблон' }), 2)
  await page.getByRole('alertdialog').getByRole('button', { name: 'Отмена' }).click()
  await page.getByRole('button', { name: 'Удалить шаблон' }).waitFor()
})

test.each(['phone', 'desktop'] as const)(
  'on a %s quick presses of one button count, also if it is drawn anew',
  async device => {
    const page = await bank.open(device)
    await signIn(page)
    await page.waitForURL(/main/)
    await page.evaluate(() => {
      const draw = (count: number, label: string) => {
        const button = document.createElement('button')
        button.textContent = label
        button.value = String(count)
        button.style.cssText = 'position: fixed; top: 200px; left: 100px; z-index: 999; padding: 20px'
        button.addEventListener('click', () => button.replaceWith(draw(count + 1, count < 2 ? label : 'Другая')))
        return button
      }
      document.querySelector('main')?.append(draw(0, 'Проба'))
    })
    await press(page, page.getByRole('button', { name: 'Проба' }), 3)
    const other = page.getByRole('button', { name: 'Другая' })
    expect(await other.getAttribute('value')).toBe('3')
    // A click by code, as a screen reader makes it, has no place and always counts.
    await other.evaluate((button: HTMLButtonElement) => button.click())
    expect(await other.getAttribute('value')).toBe('4')
  },
)
