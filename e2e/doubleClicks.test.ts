/*
 * Checks what quick repeated presses at one spot do: the later ones must not work a window that
 * has just opened there, while presses of a button that stays, or is drawn anew in the same place,
 * must all count. `press` sends them one right after the other by touch or mouse, and
 * `tapSteadily` sends raw touch events at a fixed pace. Both measure the place through `middleOf`
 * beforehand and then aim at coordinates, not at the element, so a later press hits whatever lies
 * there by then.
 */
import { setTimeout as wait } from 'node:timers/promises'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { codeField, dialogOf, openBank, signIn } from './browser'

const bank = openBank()

async function middleOf(target: Locator) {
  await target.scrollIntoViewIfNeeded()
  // Opening windows move for a moment.
  await target.click({ trial: true })
  // A target without a box yields zeros, and so the point 0, 0. A box at x 100 with a width of 60
  // gives x 130.
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  return [x + width / 2, y + height / 2] as const
}

/** Quick presses at one place, as a finger or a mouse makes them, whatever has come there meanwhile. */
async function press(page: Page, target: Locator, times: number) {
  const place = await middleOf(target)
  // The touchscreen of Playwright works only in a context with touch, so the page itself is asked
  // which kind of press it takes.
  const isTouch = await page.evaluate(() => navigator.maxTouchPoints > 0)
  if (isTouch) for (let count = 0; count < times; count += 1) await page.touchscreen.tap(...place)
  else await page.mouse.click(...place, { clickCount: times })
}

test.each(['phone', 'desktop'] as const)('on a %s a double click opens a window and leaves it open', async device => {
  const page = await bank.open(device, '#/operations')
  await signIn(page)
  // The second press comes down where the filter window may already be. Had it closed that window,
  // the calendar button below would not be found.
  await press(page, page.getByRole('button', { name: 'Фильтр' }), 2)
  await dialogOf(page).getByRole('button', { name: 'Календарь' }).first().click()
  const year = page.getByRole('textbox', { name: 'Год' })
  const shown = Number(await year.inputValue())
  // Twelve months back is the same month a year earlier, so the year falls by exactly one
  // whichever month was shown first.
  await press(page, page.getByRole('button', { name: 'Предыдущий месяц' }), 12)
  await expect.poll(() => year.inputValue()).toBe(String(shown - 1))
})

test.each(['phone', 'desktop'] as const)('on a %s a double click answers no question', async device => {
  const page = await bank.open(device, '#/paymentPrivate?templateId=700001')
  await signIn(page)
  await press(page, page.getByRole('button', { name: 'Удалить шаблон' }), 2)
  // Cancelling works only while the question is still open, so this fails if the second press has
  // already answered it.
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
      // Each click puts a new element in place of the old one, with a value one higher. The values
      // go 0, 1, 2 under the first label, and the third click, at count 2, draws value 3 under the
      // other label.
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
    // A press that was swallowed would leave the first label in place, and this button would never
    // turn up.
    expect(await other.getAttribute('value')).toBe('3')
    // A click by code, as a screen reader makes it, has no place and always counts.
    await other.evaluate((button: HTMLButtonElement) => button.click())
    expect(await other.getAttribute('value')).toBe('4')
  },
)

/** Sends quick taps at the pace of a finger, whether the page keeps up or not. */
async function tapSteadily(page: Page, targets: readonly Locator[], pause: number) {
  const places: (readonly [x: number, y: number])[] = []
  // All places are measured before the first tap, so the targets must fit on the screen together:
  // scrolling to a later one would shift the earlier ones.
  for (const target of targets) places.push(await middleOf(target))
  const phone = await page.context().newCDPSession(page)
  // The replies are collected instead of awaited in turn, because a busy page answers late and
  // would slow the taps down. Awaiting them at the end still brings up a failed command.
  const reports: Promise<unknown>[] = []
  for (const [x, y] of places) {
    reports.push(phone.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] }))
    await wait(50)
    reports.push(phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }))
    await wait(pause - 50)
  }
  await Promise.all(reports)
}

test('on a busy phone each of several quick taps counts', async () => {
  const page = await bank.open('phone', '#/user/activity')
  await signIn(page)
  // With the fourth box in view, the four that are tapped can share the screen.
  await page.getByRole('checkbox').nth(3).scrollIntoViewIfNeeded()
  const boxes = (await page.getByRole('checkbox').all()).slice(0, 4)
  const readTicks = () => Promise.all(boxes.map(box => box.isChecked()))
  const before = await readTicks()
  await page.evaluate(() => {
    const beBusy = () => {
      for (const end = performance.now() + 400; performance.now() < end; );
    }
    // The first touch alone sets this off. Taps start at about 0, 200, 400 and 600 ms and the page
    // is blocked from about 100 to 500 ms, so the second and third arrive while it can't react.
    addEventListener('touchstart', () => setTimeout(beBusy, 100), { once: true })
  })
  await tapSteadily(page, boxes, 200)
  await expect.poll(readTicks).toEqual(before.map(isTicked => !isTicked))
})

test('on a phone three taps on a button open a window and leave it open', async () => {
  const page = await bank.open('phone', '#/paymentPrivate?templateId=700001')
  await signIn(page)
  const next = page.getByRole('button', { name: 'Далее' })
  // The second and third taps hit the same spot 300 ms apart, when the window may already cover
  // the button. The code can be filled in only if that window has stayed.
  await tapSteadily(page, [next, next, next], 300)
  await codeField(page).fill('1234')
})

test('on a phone the second of two taps answers nothing that a key has opened when it was touched', async () => {
  const page = await bank.open()
  await signIn(page)
  await page.waitForURL(/main/)
  await page.evaluate(() => {
    const add = (label: string) => {
      const button = document.createElement('button')
      button.textContent = label
      button.style.cssText = 'position: fixed; top: 200px; left: 100px; z-index: 999; padding: 20px'
      document.body.append(button)
      return button
    }
    // The answer appears at the touch itself, before any click, and lies exactly over the button.
    // Preventing the default keeps the first tap from making a click of its own, so only the
    // second tap could remove the answer.
    const open = (event: Event) => {
      event.preventDefault()
      const answer = add('Ответ')
      answer.addEventListener('click', () => answer.remove())
    }
    // Without `passive: false` the browser may ignore `preventDefault`.
    add('Клавиша').addEventListener('touchstart', open, { passive: false })
  })
  await press(page, page.getByRole('button', { name: 'Клавиша' }), 2)
  const answer = page.getByRole('button', { name: 'Ответ' })
  expect(await answer.count()).toBe(1)
  // After a rest the same spot has to respond again, which shows that the answer isn't deaf for
  // good.
  await wait(500)
  await press(page, answer, 1)
  expect(await answer.count()).toBe(0)
})

test('on a phone a tap works what has just been scrolled under the finger', async () => {
  const page = await bank.open('phone', '#/operations')
  await signIn(page)
  await page.getByText(/^Вчера/).waitFor()
  const phone = await page.context().newCDPSession(page)
  // A `touchEnd` is sent with an empty list of points, since no finger is left on the screen.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints })
  // What lies there on a slow machine isn't always a row with a window.
  await page.evaluate(() => document.addEventListener('click', () => document.body.classList.add('clicked'), true))
  const x = 200
  const y = 600
  await touch('touchStart', { x, y })
  // The finger goes up from 600 to 460 in four steps, which scrolls the list by touch. The tap
  // that follows is at 600 again.
  for (const moved of [20, 60, 100, 140]) await touch('touchMove', { x, y: y - moved })
  // A finger that rests lets the list stand still.
  await wait(100)
  await touch('touchEnd')
  await touch('touchStart', { x, y })
  await touch('touchEnd')
  await page.locator('body.clicked').waitFor()
})
