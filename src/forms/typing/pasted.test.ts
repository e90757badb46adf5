/*
 * Pastes texts into empty masked fields and checks what each field then holds. The helper builds
 * the rules of a mask, starts from the text an empty focused field shows, and hands the result of
 * the paste to their edit method. Its fields keep a text that does not fit, so an unchanged text
 * is the expected outcome of a misfit. The last two tests call the rules directly, for mending
 * such a text and for a field that refuses it.
 */
import { expect, test } from 'vitest'
import { MasksSMEV3, maskedValueTemplates, maskTemplates } from '@/i18n/masks/templates'
import { maskRules } from './textRules'

/** What a field with this mask holds after a text was pasted into it while it was empty. */
function pasted(mask: string, text: string): string | undefined {
  const rules = maskRules(mask, { misfit: 'stays' })
  // The text is put behind the opening, so a phone that brings its own +7 meets the one the mask
  // already shows.
  const before = rules.opening?.text ?? ''
  return rules.edit({ before, text: before + text, caret: before.length + text.length })?.text
}

/**
 * One accepted character for each slot that does not take a 5; sampleOf fills the other slots with
 * 5 and keeps the fixed characters.
 */
const samples: Readonly<Record<string, string>> = { y: 'М', w: 'Т', a: 'Ж', l: 'Q', x: '7', g: 'f', e: 'К' }
const sampleOf = (mask: string) => mask.replace(/[9alcz*gyxwvnbe]/g, slot => samples[slot] ?? '5')

// These two are never the mask of a field, which shows the short one.
const { phoneValue: _, phoneValue8: __, field107UndefinedPayment: ___, ...masks } = maskTemplates
const allMasks = [masks, MasksSMEV3, maskedValueTemplates].flatMap(table => Object.entries(table))

test.each(allMasks)('the mask %s (%s) takes a whole value and changes no other', (_name, mask) => {
  const value = sampleOf(mask)
  const isPhone = mask.startsWith('+7')
  expect(pasted(mask, value)).toBe(value)
  // A phone is not spaced out: a space between + and 7 leaves no digit right behind the plus,
  // which reads as another country.
  expect(pasted(mask, ` ${[...value].join(isPhone ? '' : ' ')}\n`)).toBe(value)

  // One character too many, the value twice, a letter that no slot takes, and a sign that is no
  // separator.
  const others = [`${value}5`, `${value}, ${value}`, `${value.slice(0, -1)}λ`, `№ ${value}`]
  expect(others.map(text => pasted(mask, text))).toEqual(others)
})

test.each([
  ['phoneNumber', '8 900 555-01-04', '+7 (900) 555-01-04'],
  ['phoneNumber', '\u202a+7 900 555\u00a001 04\u202c', '+7 (900) 555-01-04'],
  ['phoneNumber', '+1 900 555-01-04', undefined],
  ['phoneNumber', '+91 98765 43210', undefined],
  ['phoneNumber', '+91 98765 432', undefined],
  ['phoneNumber', '89005550102,89005550104', undefined],
  ['phoneNumber', '8 900 555 01 0', '+7 (900) 555-01-0'],
  ['phoneNumber', 'Мария 89005550104', undefined],
  ['passport', '4515 204817', '4515 204817'],
  ['passport', '4515 2048175', undefined],
  ['date', '15/03/2027', '15.03.2027'],
  ['date', '2010-12-05', undefined],
  ['date', '1.12.2027', undefined],
  ['cardExpirationDate', '11/2039', '11/39'],
  ['cardExpirationDate', '11/1939', undefined],
  ['cardNumber', '2200-1200-0000-5553', '2200 1200 0000 5553'],
  ['insuranceNumber', '12345678901', '123-456-789 01'],
] as const)('into %s, %s is pasted as %s', (name, text, shown) => {
  expect(pasted(maskTemplates[name], text)).toBe(shown ?? text)
})

test('a text that did not fit gets its form as soon as it is mended', () => {
  const rules = maskRules(maskTemplates.passport, { misfit: 'stays' })
  expect(rules.show('4515 2048175')).toBe('4515 2048175')
  // With the eleventh digit gone the ten left fit the passport mask, so the text is laid out
  // again.
  expect(rules.edit({ before: '4515 2048175', text: '4515 204817', caret: 11 })).toEqual({
    text: '4515 204817',
    caret: 11,
  })
  // Eight digits follow the caret, so it belongs behind typed character 10 - 8 = 2.
  expect(rules.edit({ before: '45x15204817', text: '4515204817', caret: 2 })).toEqual({ text: '4515 204817', caret: 2 })
  // From a text that fits, a single typed digit without a slot is refused; only a paste may stay
  // as a misfit.
  expect(rules.edit({ before: '4515 204817', text: '4515 2048175', caret: 12 })).toBeUndefined()
})

test('a field without a message of its own refuses a text that it would have to change', () => {
  const rules = maskRules(maskTemplates.smsCode)
  expect(rules.edit({ before: '', text: 'Код 1234', caret: 8 })).toBeUndefined()
})
