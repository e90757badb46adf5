/*
 * Runs the two plain scripts from the public folder as a browser would, outside the client's
 * modules. The guard decides whether the browser is too old and then adds the second script, which
 * draws the advice.
 */
import { readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'

const guard = readFileSync('public/start-guard.js', 'utf8')
const page = readFileSync('public/old-browser.js', 'utf8')

function openPage() {
  document.body.innerHTML =
    '<div id="application"></div><script data-oldest="chrome111 edge111 firefox121 opera97 safari16.4 yandex23.5"></script>'
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  new Function(guard)()
}

test('both scripts speak the language of old browsers', () => {
  for (const script of [guard, page]) {
    // Comments go first, since their prose may contain a word such as "let" or "class".
    const code = script.replace(/^\s*\/\/.*$/gm, '')
    expect(code).not.toMatch(/=>|`|\?\.|\?\?|\.\.\.|\b(const|let|class)\b|,\s*\)|catch \{/)
  }
})

test('a browser that can’t run the client is told which ones can', () => {
  vi.stubGlobal('isTooOld', undefined)
  const { toSorted } = Array.prototype
  // Without this method the test's own engine looks old to the guard. The `finally` below puts it
  // back even after a failure, since other code shares the prototype.
  Reflect.deleteProperty(Array.prototype, 'toSorted')
  try {
    openPage()
  } finally {
    Object.defineProperty(Array.prototype, 'toSorted', { value: toSorted, configurable: true, writable: true })
  }
  expect(globalThis.isTooOld).toBe(true)
  expect(document.querySelector('script[src="/old-browser.js"]')).not.toBeNull()

  new Function(page)()
  const names = [...document.querySelectorAll('.oldB-recommend-item')].map(({ textContent }) => textContent)
  expect(names).toEqual([
    'ChromeВерсия 111',
    'OperaВерсия 97',
    'FirefoxВерсия 121',
    'YandexВерсия 23.5',
    'SafariВерсия 16.4',
    'EdgeВерсия 111',
  ])
  expect(document.querySelector('.oldB + #application')?.getAttribute('style')).toContain('width: 0')
})

test('a browser that would lose the look counts as old, too', () => {
  vi.stubGlobal('isTooOld', undefined)
  // The engine has its methods again here, so the missing CSS support is what must make it old.
  vi.stubGlobal('CSS', { supports: () => false })
  openPage()
  expect(globalThis.isTooOld).toBe(true)
})
