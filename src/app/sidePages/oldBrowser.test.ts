import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const script = readFileSync('public/old-browser.js', 'utf8')

test('an old browser is told so, in its own language', () => {
  document.body.innerHTML = '<div id="application"></div>'
  new Function(script)()
  const names = [...document.querySelectorAll('.oldB-recommend-title')].map(({ textContent }) => textContent)
  expect(names).toEqual(['Chrome', 'Opera', 'Firefox', 'Yandex', 'Safari', 'Internet Explorer'])
  expect(document.querySelector('.oldB + #application')?.getAttribute('style')).toContain('width: 0')
  expect(script).not.toMatch(/=>|`|\b(const|let|class)\b|,\s*\)/)
})
