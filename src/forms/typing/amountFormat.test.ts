/*
 * Runs pastes and retyped amounts through the rules for two decimals. An amount that could be read
 * in two ways, or a text with two numbers, has to be refused rather than guessed.
 */
import { expect, test } from 'vitest'
import { amountRules } from './amountFormat'

/**
 * Only an insertion longer than one character counts as pasted.
 */
const paste = (text: string, before = '') =>
  amountRules(2).edit({ before, text: before + text, caret: before.length + text.length })?.text

test.each([
  ['1 234,56 ₽', '1 234,56'],
  ['1.234,56', '1 234,56'],
  ['1,234.56', '1 234,56'],
  ['1.234.567', '1 234 567'],
  ['10.000 руб.', '10 000'],
  ['Итого: 500.5', '500,5'],
  [',50', '0,50'],
  ['1000 руб 50 коп', '1 000,50'],
  ['1000 руб. 5 коп.', '1 000,05'],
  ['50 коп.', '0,50'],
  ['500 копеек', undefined],
  ['10,000', undefined],
  ['500/600', undefined],
  ['500, 600', undefined],
  ['от 500 до 600 ₽', undefined],
  ['1,52,5', undefined],
  ['нет', undefined],
])('a pasted «%s» becomes %s', (text, amount) => expect(paste(text)).toBe(amount))

test('the same amount may be pasted over itself', () => {
  // The inserted part is just " ₽", yet the amount is read from the whole text up to the caret.
  expect(amountRules(2).edit({ before: '500', text: '500 ₽', caret: 5 })).toEqual({ text: '500', caret: 3 })
})

test('a pasted text is read with what it continues', () => {
  expect(paste('500', '1 000')).toBe('1 000 500')
  expect(paste('50', '1 000,')).toBe('1 000,50')
  expect(amountRules(2).edit({ before: '1 000', text: '1 000 и 50', caret: 10 })).toBeUndefined()
})
