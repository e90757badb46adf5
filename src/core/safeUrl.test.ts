/*
 * Tries both checks on addresses from outside: `isSafeAddress`, which decides whether a text
 * becomes a link, and `embeddableAddress`, which returns the full address for a frame or a script,
 * or undefined.
 */
import { expect, test } from 'vitest'
import { embeddableAddress, isSafeAddress } from './safeUrl'

test.each([
  'https://tarvikbank.ru/tariffs?a=1&b=2',
  'HTTP://tarvikbank.ru',
  ' https://tarvikbank.ru',
  'mailto:help@tarvikbank.ru',
  'tel:+78005553535',
  '#/cards',
  '/user',
])('%j may become a link', address => {
  expect(isSafeAddress(address)).toBe(true)
})

// Spaces and control characters are dropped before the match, so '/\t/elsewhere.example' is judged
// as '//elsewhere.example', which names another host.
test.each([
  '',
  'javascript:alert(1)',
  ' java\nscript:alert(1)',
  '\u0001javascript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'vbscript:x',
  'file:///etc/passwd',
  'blob:https://tarvikbank.ru/1',
  '//elsewhere.example',
  '/\\elsewhere.example',
  '/\t/elsewhere.example',
  'см. сайт банка',
])('%j stays text', address => {
  expect(isSafeAddress(address)).toBe(false)
})

const bank = location.origin

test.each([
  ['https://pay.example/form?a=1', 'https://pay.example/form?a=1'],
  [`${bank}/provider`, `${bank}/provider`],
  ['/provider', `${bank}/provider`],
  ['http://pay.example/form', undefined],
  [`${bank}@pay.example/`, undefined],
  ['//pay.example', undefined],
  ['/\\pay.example', undefined],
  [`blob:${bank}/1`, undefined],
  [' java\nscript:alert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['https://', undefined],
  [' ', undefined],
  [undefined, undefined],
])('for %j a frame or a script gets %j', (address, allowed) => {
  expect(embeddableAddress(address)).toBe(allowed)
})
