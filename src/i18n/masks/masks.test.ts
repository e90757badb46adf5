/*
 * Checks the masks and normalisers of form fields by pairs of input and result: templates,
 * amounts, phones, cards, accounts, documents and free texts. The functions are called directly,
 * without a form, and the tests share no changing state, so they can run in any order. Many inputs
 * are unfinished or pasted, since a field has to cope with a text at each stage of typing.
 */
import { expect, test } from 'vitest'
import { amountValue, float, float2 } from './amounts'
import { divisionMask, layOutInsuranceNumber, maskBudgetField107, unmaskBudgetField107, unmaskGUID } from './documents'
import { codeWord, customUnifiedFormat, cyrillicString, digits, email, embossedName, unifiedFormat } from './letters'
import { maskPhoneNumber, unmaskPhoneNumber } from './phones'
import { maskAccountNumber, maskCardNumber, maskProductNumber, unmaskCardNumber } from './products'
import { maskChars } from './slots'
import { cleanMaskField, getBitMask, getMask, isDigitsMask, maskTemplates } from './templates'

test('a template is read slot by slot', () => {
  // "1" stands for a slot to fill in and "0" for a fixed character.
  expect(getBitMask(maskTemplates.phoneNumber)).toBe('000011100111011011')
  // The backslash makes the first 9 a fixed character, so only the second 9 and the "a" are slots.
  expect(getBitMask('\\99-a')).toBe('0101')
  // The 7 of "+7" is a fixed character of the template, so it is not part of the value.
  expect(cleanMaskField('+7 (123) 456-78-90', maskTemplates.phoneNumber)).toBe('1234567890')
  expect(isDigitsMask(maskTemplates.payPeriod)).toBe(true)
  expect(isDigitsMask(maskTemplates.chargePersonalAccount)).toBe(false)
  expect(maskTemplates.phoneValue).toHaveLength(256)
  expect(maskTemplates.phoneValue8).toHaveLength(250)
})

test('only a masked field takes stars', () => {
  // Compares position by position: a slot tests its character by its pattern, and a fixed
  // character must be equal.
  const takes = (masked: boolean, value: string) =>
    [...getMask('phoneNumber', masked)].every(
      (slot, at) => maskChars[slot]?.test(value.charAt(at)) ?? slot === value[at],
    )
  expect(takes(true, '+7 (***) ***-45-67')).toBe(true)
  expect(takes(false, '+7 (***) ***-45-67')).toBe(false)
})

// With both separators present the last one starts the fraction: "1.000,50" and "1,000.50" are the
// same amount. One that repeats only groups digits, so "1.2.3" is 123. Extra decimals are cut, not
// rounded: "1.239" gives "1.23". The longest number keeps its first 15 digits, the maximum length
// less three.
test.each([
  ['12,3', '12.3'],
  ['007', '7'],
  ['1.2.3', '123'],
  ['12..', '12.'],
  ['5.', '5.'],
  ['1.239', '1.23'],
  ['0.00', '0.0'],
  ['0.05', '0.05'],
  ['000', '0'],
  ['', '0'],
  [undefined, '0'],
  ['.5', '0.5'],
  ['1,000.50', '1000.50'],
  ['1.000,50', '1000.50'],
  ['1.234.567', '1234567'],
  ['12.50.', '12.50'],
  ['1\u00a0234\u202f567,89 ₽', '1234567.89'],
  ['−500', '500'],
  ['12345678901234567890', '123456789012345'],
])('typed or pasted, %j becomes the amount %j', (text, amount) => {
  expect(amountValue(text)).toBe(amount)
})

test('an amount follows the scale and the separator of its field', () => {
  expect(amountValue('1,239', 3, ',')).toBe('1,239')
  // A zero amount loses the last digit its scale allows; with a scale of 1 that leaves just the
  // separator.
  expect(amountValue('0.0', 1)).toBe('0.')
  expect(amountValue('1500.50', 0)).toBe('1500')
  expect(amountValue('0', 0)).toBe('0')
  expect(['05', '1,5', '1a'].map(float)).toEqual(['5', '1.5', '1a'])
  // Three decimals don't fit the pattern of float2, so the text comes back unchanged, comma
  // included.
  expect(['1,25', '1,255'].map(float2)).toEqual(['1.25', '1,255'])
})

// A leading 8 goes from an eleven-digit number but stays in "812 3456789", which has just ten
// digits. The text with two numbers is too long for one phone, so all its digits are kept, even
// the 7.
test.each([
  ['+7 (900) 123-45-67', '9001234567'],
  ['+7 900 123 45 67', '9001234567'],
  ['8 (900) 123-45-67', '9001234567'],
  ['89001234567', '9001234567'],
  ['900-123-45-67', '9001234567'],
  ['812 3456789', '8123456789'],
  ['+7 (90', '90'],
  ['+7 900 123-45-67, 68', '7900123456768'],
  [undefined, ''],
])('the national number of %j is %j', (text, national) => {
  expect(unmaskPhoneNumber(text)).toBe(national)
})

test('a phone is formatted while it is typed', () => {
  // The arrow function keeps `map` from passing the index as the second argument, which is the
  // flag for stars. The last input has a digit too many, and it is dropped.
  const formatted = ['9', '90012', '9001234', '900123456', '90012345678'].map(text => maskPhoneNumber(text))
  expect(formatted).toEqual(['+7 (9', '+7 (900) 12', '+7 (900) 123-4', '+7 (900) 123-45-6', '+7 (900) 123-45-67'])
  expect(maskPhoneNumber('900***4567', true)).toBe('+7 (900) ***-45-67')
})

test('cards and accounts are grouped', () => {
  expect(maskCardNumber('2200123412341234')).toBe('2200 1234 1234 1234')
  // Digits after the twelfth stay together in one last group, so a 19-digit card ends in seven
  // digits.
  expect(maskCardNumber('2200 1234-1234 1234567')).toBe('2200 1234 1234 1234567')
  expect(maskCardNumber('220012')).toBe('2200 12')
  expect(unmaskCardNumber('2200 12** **** 1234')).toBe('220012******1234')
  // Too short to be grouped, this text keeps even its space.
  expect(maskAccountNumber('40 81')).toBe('40 81')
  expect(maskAccountNumber('408178105')).toBe('40817.810.5')
  expect(maskAccountNumber('40817810512345678901')).toBe('40817.810.5.12345678901')
  expect(maskProductNumber('40817810512345678901')).toBe('**8901')
  expect(maskProductNumber(undefined)).toBe('')
})

test('documents have their own forms', () => {
  expect(layOutInsuranceNumber('12345678901')).toBe('123-456-789 01')
  expect(divisionMask('770001')).toBe('770-001')
  expect(unmaskGUID('0c5b2444-70a0-4932-980c-b4dc0d3f02b5')).toBe('0c5b244470a04932980cb4dc0d3f02b5')
  expect(maskBudgetField107('МС', '03', '2025')).toBe('МС.03.2025')
  // A part that is missing comes back as an empty string, not undefined.
  expect(unmaskBudgetField107('МС.03')).toEqual({ param1: 'МС', param2: '03', param3: '' })
})

test('texts keep the characters that their field allows', () => {
  expect(digits('7*7-1')).toBe('771')
  // The sixth argument keeps the stars of a masked value; the ones between are not used by this
  // normaliser.
  expect(digits('7*7-1', '', {}, {}, 'inn', true)).toBe('7*71')
  expect(email(' anna+bank@mail.ru\n')).toBe('anna+bank@mail.ru')
  expect(cyrillicString('Анна!!')).toBe('Анна!')
  // The strict form also removes the full stop after "Ал".
  expect(embossedName('Щукина-Ём Анна Ал.', true)).toBe('SHUKINA-EM ANNA AL')
  // The tab and the euro sign are removed, the line break stays, and the no-break space and the
  // long dash become plain ones.
  expect(unifiedFormat('Счёт\t№\u00a05\n«Вега» — €')).toBe('Счёт№ 5\n«Вега» - ')
  expect(customUnifiedFormat('«Вега»')).toBe('"Вега"')
  // The case is changed before matching; otherwise the small letters would not fit the pattern and
  // nothing would be left.
  expect(codeWord('UPPER', /[А-Я]+/)('мир 5')).toBe('МИР')
  expect(codeWord(undefined, '\\d')('мир')).toBe('')
})
