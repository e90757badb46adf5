import { expect, test } from 'vitest'
import { isSafeAddress } from './safeUrl'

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
