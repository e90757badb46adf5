/*
 * Checks how an edited text is laid out again and where the caret ends up, for masks and amounts.
 * Each case is drawn as a string with its caret, turned into the text a browser would leave,
 * passed through the format and drawn again for comparison. The tests of shown values call the
 * format directly, without an edit.
 */
import { expect, test } from 'vitest'
import { MasksSMEV3, maskTemplates } from '@/i18n/masks/templates'
import { amountFormat } from './amountFormat'
import { editText, type TypedFormat } from './editText'
import { maskFormat } from './maskFormat'

/**
 * How far each key stretches a bare caret, at its start and at its end, to cover the one character
 * it deletes.
 */
const keys = { '⌫': [-1, 0], '⌦': [0, 1] } as const
const isKey = (typed: string): typed is keyof typeof keys => typed in keys

/** Edits a text as a browser does. "|" is the caret; "[" and "]" hold a selection. */
function edited(format: TypedFormat, shown: string, typed: string): string {
  const before = shown.replace(/[|[\]]/g, '')
  let start = shown.search(/[|[]/)
  // The opening bracket stands before the closing one and is stripped too, hence the 1 taken off.
  let end = shown.includes(']') ? shown.indexOf(']') - 1 : start
  // With a selection, both keys delete just what is selected.
  if (isKey(typed) && start === end) {
    start += keys[typed][0]
    end += keys[typed][1]
  }
  const inserted = isKey(typed) ? '' : typed
  const text = before.slice(0, start) + inserted + before.slice(end)
  // The direction matters when only fixed characters were deleted: it decides which typed
  // neighbour goes instead.
  const after = editText({ before, text, caret: start + inserted.length, forward: typed === '⌦' }, format)
  return after ? `${after.text.slice(0, after.caret)}|${after.text.slice(after.caret)}` : 'refused'
}

const phone = maskFormat(maskTemplates.phoneNumber)
const payPeriod = maskFormat(maskTemplates.field107TaxPayment)
const charge = maskFormat(maskTemplates.chargePersonalAccount)

// Backspace in "+7 (900) |123" removes only a space, so the 0 before it goes: 90 and 123 are laid
// out as "+7 (901) 23", with the caret behind the second digit. An 8 typed first may turn out to
// be a prefix: 8495123456 and then 7 make eleven digits, and the 8 is dropped.
test.each([
  ['+7 (|', '9', '+7 (9|'],
  ['|+7 (900) 1', '5', '+7 (5|90) 01'],
  ['+7 (900|', '1', '+7 (900) 1|'],
  ['+7 (90|0) 123-45', '5', '+7 (905) |012-34-5'],
  ['+7 (900) 1|', '⌫', '+7 (900|'],
  ['+7 (900) |123', '⌫', '+7 (90|1) 23'],
  ['+7 (900|) 123', '⌦', '+7 (900|) 23'],
  ['+7 (|900) 123', '⌫', '+7 (|900) 123'],
  ['+7 (9|', '⌫', '+7 (|'],
  ['+7 ([900) 12]3', '4', '+7 (4|3'],
  ['[+7 (900) 123]', '⌫', '+7 (|'],
  ['+7 (900) 123-45-6|7', '1', 'refused'],
  ['+7 (900) 12|3', 'a', 'refused'],
  ['+7 (900) [12]3', ')', 'refused'],
  ['|', '89001234567', '+7 (900) 123-45-67|'],
  ['+7 (|', '+7 900 123-45-67', '+7 (900) 123-45-67|'],
  ['[+7 (911) 1]', '9001234567', '+7 (900) 123-45-67|'],
  ['+7 (|', '7011234567', '+7 (701) 123-45-67|'],
  ['+7 (8|', '9', '+7 (9|'],
  ['+7 (8|', '1', '+7 (81|'],
  ['+7 (849) 512-34-56|', '7', '+7 (495) 123-45-67|'],
  ['+7 (812) 123-45-67|', '8', 'refused'],
])('in a phone, %s and then %s gives %s', (shown, typed, result) => {
  expect(edited(phone, shown, typed)).toBe(result)
})

// A digit typed among the decimals pushes the last one out: "12,|50" and 7 give 12,750, cut to
// "12,75". A 0 before 5 changes nothing once leading zeros are gone, so it is refused. Deleting
// the comma of a long amount would join its decimals to the whole part and make it too long.
test.each([
  ['|', ',', '0,|'],
  ['999|', '9', '9 999|'],
  ['1 |234', '5', '15| 234'],
  ['1 234|', '.', '1 234,|'],
  ['12,5|0', '.', 'refused'],
  ['1,2|', ',', 'refused'],
  ['12,50|', '1', 'refused'],
  ['12,|50', '7', '12,7|5'],
  ['0|', '5', '5|'],
  ['|5', '0', 'refused'],
  ['|1 000', '⌦', '|000'],
  ['|000', '2', '2| 000'],
  ['1 |234', '⌫', '|234'],
  ['1| 234', '⌦', '1|34'],
  ['5|,25', '⌫', '|,25'],
  ['|,25', '4', '4|,25'],
  ['[12,5]0', '.', '0,|0'],
  ['123 456 789 012 34|5', '6', 'refused'],
  ['123 456 789 012 345|,67', '⌦', 'refused'],
  ['12|', 'х', 'refused'],
  ['[12]', '1 234,56 ₽', '1 234,56|'],
  ['|', '1,234.56', '1 234,56|'],
  ['|', '1.234.567', '1 234 567|'],
  ['12,5|0', '1.5', 'refused'],
])('in an amount, %s and then %s gives %s', (shown, typed, result) => {
  expect(edited(amountFormat(2), shown, typed)).toBe(result)
})

test('a mask with letters and digits keeps them in their places', () => {
  expect(edited(payPeriod, 'МС|', '0')).toBe('МС.0|')
  expect(edited(payPeriod, '|', 'мс')).toBe('МС|')
  expect(edited(charge, '50АА1234|', '5')).toBe('50АА12345|')
  // The new digit would push the 0 into a place for letters.
  expect(edited(charge, '5|0АА1234', '1')).toBe('refused')
  // The letters can't move up into the place of the deleted digit, so the text ends before them.
  expect(edited(charge, '50|АА1234', '⌫')).toBe('5|')
})

test('where only letters of both alphabets may stand, a Latin one becomes its Russian twin', () => {
  const account = maskFormat(MasksSMEV3.chargePersonalAccount)
  expect(edited(account, '75|', 'a')).toBe('75А|')
  // The letters typed here are Latin and the expected ones Russian, though they look the same.
  expect(edited(account, '|', '75AB123456')).toBe('75АВ123456|')
  expect(edited(account, '75|', 'S')).toBe('refused')
})

// A period completes a day or month of one digit with a zero: 5 becomes 05. A lone 0 can't be
// completed that way, and after "05." there is nothing left to complete.
test.each([
  ['5|_.__.____', '.', '05.|__.____'],
  ['15.4|_.____', '.', '15.04.|____'],
  ['0|_.__.____', '.', 'refused'],
  ['05.|__.____', '.', 'refused'],
  ['|', '05.01.2027', '05.01.2027|'],
])('in a date, %s and then %s gives %s', (shown, typed, result) => {
  expect(edited(maskFormat(maskTemplates.date, '_'), shown, typed)).toBe(result)
})

test('free slots may hold a placeholder', () => {
  const card = maskFormat('9999 9999', '_')
  expect(edited(card, '12|__ ____', '3')).toBe('123|_ ____')
  // The space before the caret is fixed, so the 4 in front of it is deleted.
  expect(edited(card, '1234 |____', '⌫')).toBe('123|_ ____')
  expect(card.show('12345')).toBe('1234 5___')
  // An empty value shows no placeholders at all.
  expect(card.show('')).toBe('')
})

test('a value is shown in the format of its field, however it was written', () => {
  expect(phone.show('7 (900) 123-45-67')).toBe('+7 (900) 123-45-67')
  expect(maskFormat('8(999)999-99-99').show('8(900)1')).toBe('8(900)1')
  expect(maskFormat('\\99-a').show('95-б')).toBe('95-б')
  expect(amountFormat(2).show('1234567.5')).toBe('1 234 567,5')
  // Decimals beyond the scale are cut off, not rounded up.
  expect(amountFormat(0).show('1234.50')).toBe('1 234')
  expect(amountFormat(2).read('000')).toBe('0')
  // Without a digit there is no amount, so a lone separator reads as empty, while zeros read as 0.
  expect(amountFormat(2).read(',')).toBe('')
})

test('a mask that opens with other fixed digits takes a 7 and an 8 like any digit', () => {
  const account = maskFormat('40817 99999')
  expect(edited(account, '40817 8|', '9')).toBe('40817 89|')
  // In a phone number the leading 8 could be taken for a prefix; here it has to stay.
  expect(account.show('89123')).toBe('40817 89123')
})
