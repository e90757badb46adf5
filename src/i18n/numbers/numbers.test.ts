/*
 * Checks the texts for phones, account and card numbers, product names, file sizes and
 * coordinates. Most tests pass raw values, as a server or a customer may write them, and compare
 * the exact text, spaces included. Phones are also taken in both directions, to the server's form
 * and back. The texts are loaded first because the size labels come from the dictionary.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '../dictionary'
import { convertFileSize, coords, fileSize } from './measures'
import { formatPhoneFromServer, formatPhoneToServer, isPhoneNumber, phone, phoneNoBrackets } from './phones'
import {
  accountNumber,
  bulletCardNumber,
  cardExpired,
  cardExpiredFullYear,
  cardNumber,
  cardNumberFull,
  cardNumberPartially,
  numberByType,
  productNameWithLastDigits,
  productNumberByType,
  shortCardNumber,
} from './productNumbers'

beforeAll(loadAllTexts)

// Ten digits, or eleven that start with 7 or 8, read as a Russian number, and leading zeros before
// the 7 are dropped. The longer foreign number only gets a plus, and a number that is too short
// stays as it was.
test.each([
  ['71234567890', '+7 (123) 456-78-90'],
  ['8 (123) 456-78-90', '+7 (123) 456-78-90'],
  ['+7\u00a0123\u00a0456-78-90', '+7 (123) 456-78-90'],
  ['1234567890', '+7 (123) 456-78-90'],
  ['998901234567', '+998901234567'],
  ['0079001234567', '+7 (900) 123-45-67'],
  ['12345', '12345'],
  [undefined, ''],
])('the phone %j reads %j', (value, text) => {
  expect(phone(value)).toBe(text)
})

test('phones have a plain form, a form with 8 and hidden digits', () => {
  expect(phone('71234567890', true)).toBe('+71234567890')
  expect(phone('71234567890', false, true)).toBe('8 (123) 456-78-90')
  // With the last argument the stars hold the places of hidden digits, so the groups stay aligned.
  expect(phone('7123***7890', false, false, true)).toBe('+7 (123) ***-78-90')
  // Each bracket turns into a space, which is why two spaces stand in a row.
  expect(phoneNoBrackets('+7 (123) 456')).toBe('+7  123  456')
})

test('a phone goes to the server and comes back the same', () => {
  expect(formatPhoneFromServer('9001234567')).toBe('+7 (900) 123-45-67')
  expect(formatPhoneFromServer('7900***4567')).toBe('+7 (900) ***-45-67')
  // A foreign number comes back without the plus that `phone` would add.
  expect(formatPhoneFromServer('375291234567')).toBe('375291234567')
  // The server gets the ten national digits without the 7, with stars kept where digits are
  // hidden.
  expect(formatPhoneToServer('+7 (900) 123-45-67')).toBe('9001234567')
  expect(formatPhoneToServer('+7 (900) ***-45-67')).toBe('900***4567')
  // A field left empty, or holding just the blank mask, is sent as null and not as an empty text;
  // the 7 of the mask does not count as input.
  expect([formatPhoneToServer(''), formatPhoneToServer('+7 (___) ___-__-__')]).toEqual([null, null])
})

test('a text is a phone number by its digits', () => {
  const phones = ['+7 (123) 456-78-90', '8 123 4567890', '1234567890']
  expect(phones.map(isPhoneNumber)).toEqual([true, true, true])
  // Rejected are nine digits, an 8 after a plus, and eleven digits that start with neither 7 nor
  // 8.
  expect(['7 123 456-78', '+8 123 456-78-90', '91234567890'].map(isPhoneNumber)).toEqual([false, false, false])
})

test('accounts and cards read in groups', () => {
  expect(accountNumber('12345678901234567890')).toBe('12345 678 9 012345 67890')
  // A number of 22 digits does not fit the account groups and stays unchanged.
  expect(accountNumber('1234567890123456789012')).toBe('1234567890123456789012')
  // A no-break space joins the bullets to the last digits, so a line cannot break between them.
  expect(cardNumber('1234567890123456', 'Visa Classic')).toBe('Visa Classic ••\u00a03456')
  expect(cardNumber('123')).toBe('')
  // Six digits at the start and four at the end stay visible.
  expect(cardNumberFull('1234567890123456', true)).toBe('1234 56** **** 3456')
  expect(cardNumberFull('220012******1234', true, true)).toBe('220012******1234')
  expect(cardNumberPartially('1234567890123456', true)).toBe('** 3456')
  expect(numberByType('1234567890123456', 'card')).toBe('1234 5678 9012 3456')
  // Unlike `numberByType` with "card", this hides the middle of the card number.
  expect(productNumberByType('1234567890123456', 'PAYMENT_CARD')).toBe('1234 56** **** 3456')
  expect(productNumberByType('12345678901234567890', 'Deposit')).toBe('12345 678 9 012345 67890')
})

test('products are told apart by their last digits', () => {
  const card = { number: '220012******3456', systemName: 'МИР' }
  // The mode changes only what stands before the last four digits: bullets by default, one star,
  // or nothing.
  expect([undefined, 'asterisk', 'digits'].map(mode => shortCardNumber(card, mode))).toEqual([
    '••\u00a03456',
    '*3456',
    '3456',
  ])
  // Fifteen digits are not taken for a card number, so nothing is shown.
  expect(shortCardNumber({ number: '123456789012345' })).toBe('')
  expect(bulletCardNumber(card)).toBe('•••• •••• •••• 3456')
  expect(productNameWithLastDigits(card)).toBe('МИР ••\u00a03456')
  // Without a number the name still ends in the separating space.
  expect(productNameWithLastDigits({ name: 'Копилка' })).toBe('Копилка ')
  expect(cardExpired('31.03.2027 00:00:00')).toBe('03 / 27')
  expect(cardExpiredFullYear('31.03.2027 00:00:00')).toBe('03 / 2027')
  // The date is expected in the form "31.03.2027 00:00:00"; another order of its parts gives an
  // empty text.
  expect(cardExpired('2027-03-31')).toBe('')
})

// The unit with the shortest number is chosen: 1000 bytes are 0.977 KB, which rounds to 1 and
// beats "1000", while 3 bytes would need "0.003" in kilobytes.
test.each([
  [1536, '1,5 кб'],
  [1000, '1 кб'],
  [3, '3 байт'],
  [5_000_000, '4,8 мб'],
])('%i bytes are %j', (size, text) => {
  expect(convertFileSize(size)).toBe(text)
})

test('sizes and places as numbers', () => {
  expect(convertFileSize(2048, { to: 'KILOBYTE', withLabel: false })).toBe(2)
  // The target equals the source, so the number comes back without a label.
  expect(convertFileSize(2048, { to: 'BYTE' })).toBe(2048)
  expect([fileSize('12.345'), fileSize(5)]).toEqual(['12,35', '5'])
  expect(coords(55.7558)).toBe('55°45′21″N')
  // Minutes leave 2.28 seconds, padded to "02".
  expect(coords(37.6173, true)).toBe('37°37′02″E')
})
