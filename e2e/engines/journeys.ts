/*
 * Registers the same journeys for whichever engine it is given. One sandbox bank and one browser
 * page serve all tests of a run, so their order matters: the first signs in and the others go on
 * from there. The small functions at the top are sent into the page as source text and can use
 * nothing but browser globals.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { serveSandbox } from '@sandbox/serveSandbox'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { builtPages } from '../builtPages'
import { type EngineName, openEngine } from './webDriver'

function watchErrors() {
  // The list hangs on `window` so that later scripts, which share no variables with this one, can
  // read and empty it.
  const errors: string[] = []
  Reflect.set(window, 'errors', errors)
  addEventListener('error', ({ message }) => errors.push(message))
  addEventListener('unhandledrejection', ({ reason }) => errors.push(String(reason)))
  console.error = (...parts: unknown[]) => errors.push(parts.join(' ').slice(0, 300))
}

/**
 * Safari gives a pressed button no focus, but what lies around it. The WebKit of Linux gives it to the button, so its
 * rule is added here.
 */
function pressAsSafari() {
  addEventListener('mousedown', event => {
    const pressed = event.target instanceof Element && event.target.closest('button, a, input, [tabindex]')
    // Text fields and elements with a `tabindex` keep their usual focus. Buttons, links,
    // checkboxes and radios go on to the rule below.
    if (!pressed || event.defaultPrevented || pressed.matches('[tabindex], input:not([type=checkbox], [type=radio])'))
      return
    // Preventing the default of `mousedown` stops the browser from moving the focus, but the click
    // still follows.
    event.preventDefault()
    const around = pressed.parentElement?.closest<HTMLElement>('[tabindex]')
    if (around) around.focus({ preventScroll: true })
    else if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  })
}

const shownPage = () => [
  location.hash,
  document.body.textContent,
  document.querySelectorAll('.app-loader--ready').length,
]

/** What a customer does most, in one real engine. Each has a file of its own, so that they run side by side. */
export async function journeysIn(name: EngineName, width: number) {
  // The tests are registered only after this has resolved, so callers have to await `journeysIn`
  // at the top level.
  const pages = await builtPages()
  let bank: Awaited<ReturnType<typeof serveSandbox>>
  let page: Awaited<ReturnType<typeof openEngine>>

  beforeAll(async () => {
    bank = await serveSandbox(0)
    page = await openEngine(name)
    await page.resize(width, 844)
    await page.go(bank.url)
    // The hooks live in the document, so they go in after the navigation, which would discard
    // them.
    await page.run(watchErrors)
    if (name === 'WebKit') await page.run(pressAsSafari)
  })
  afterAll(async () => {
    // Either may be unset if the setup failed halfway.
    await page?.end()
    await bank?.close()
  })

  // Only the hash changes, so the document stays, and with it the session and the error hooks.
  const open = (address: string) => page.run(hash => location.assign(hash), `#${address}`)

  test('signs in and makes a transfer', async () => {
    await page.type('input', 'Логин', 'anna')
    await page.type('input', 'Пароль', 'Tarvik2026')
    await page.click('button', 'Войти')
    await page.see('Главная', 'h1')
    await open('/paymentMyself?from=account-6605&to=deposit-1520')
    await page.type('input', 'Сумма', '12,34')
    await page.see('Спишется 12,34 ₽')
    await page.click('button', 'Далее')
    await page.type('[role=dialog] input', 'Код подтверждения', '1234')
    await page.click('[role=dialog] button', 'Подтвердить')
    await page.click('[role=dialog] button', 'Готово')
    // Read from the bank's own books, not from the page: 12,34 typed with a comma has to arrive as
    // 12.34.
    expect(bank.sandbox.bank.productsOf('1001').deposits[0]?.balance).toBe('300012.34')
  })

  test('opens a link with the keyboard after a click', async () => {
    await open('/main')
    await page.click('a', 'Платежи')
    await page.see('Платежи', 'h1')
    const enter = '\uE007'
    await page.type('a', 'История', enter)
    await page.see('История', 'h1')
  })

  test('turns a calendar with the mouse', async () => {
    await page.resize(1280, 800)
    await open('/creditCalc')
    await page.click('button[aria-haspopup=dialog]', 'Календарь')
    const month = () => document.querySelector('.ryx-calendar')?.textContent
    await page.see('', '.ryx-calendar')
    const before = await page.run(month)
    await page.click('.ryx-calendar button', 'Следующий месяц')
    await expect.poll(() => page.run(month)).not.toBe(before)
    // A calendar that has vanished would also differ from `before`, so its text must still be
    // there.
    expect(await page.run(month)).toBeTruthy()
  })

  test('opens each page without an error', { timeout: 900_000 }, async () => {
    // The calendar test has left the window at 1280 pixels.
    await page.resize(width, 844)
    const findings: string[] = []
    let opened = 0
    for (const { address } of pages) {
      await open(address)
      let seen: unknown
      let shown: unknown = ''
      // Ends when two readings 300 ms apart are equal, or after ten seconds. `seen` starts as
      // undefined and `shown` as a string, so there is at least one pass.
      for (const latest = Date.now() + 10_000; seen !== shown && Date.now() < latest; await wait(300)) {
        seen = shown
        shown = JSON.stringify(await page.run(shownPage))
      }
      // A page that is closed to this customer or at this width leads to another one.
      if (await page.run(hash => location.hash.startsWith(hash), `#${address}`)) opened += 1
      // `splice(0)` empties the list as it reads, so an error is reported under the address that
      // was open when it came.
      const errors = await page.run((): string[] => Reflect.get(window, 'errors').splice(0))
      findings.push(...errors.map(error => `${address}: ${error}`))
    }
    expect(findings).toEqual([])
    // If most addresses led elsewhere, the loop would find no errors and prove little.
    expect(opened).toBeGreaterThan(pages.length / 2)
  })
}
