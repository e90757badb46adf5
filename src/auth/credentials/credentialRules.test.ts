/*
 * Runs tables of PINs, logins and new passwords through the grading and the checks. A row holds
 * the input and the expected message, where undefined means that the input is accepted. All texts
 * are loaded first, because the messages contain localized words, such as the form of "символ"
 * that fits a number.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { getPINStrength } from '../pin/pinRules'
import { loginCheck, passwordCheck } from './credentialRules'

beforeAll(loadAllTexts)

test.each([
  ['weak', '1234 4321 3210 12345 1111 7'],
  ['medium', '1212 1123 0987 7890 9012 1231 121212 1122 1199'],
  ['hard', '1357 2580 1324 2468 1020'],
])('these PINs are %s: %s', (strength, pins) => {
  // Keeps the PINs that got another grade, so a failure lists exactly those and not just the row.
  expect(pins.split(' ').filter(pin => getPINStrength(pin) !== strength)).toEqual([])
})

test.each([
  ['  ', { minLoginLength: 6 }, 'errors/mandatoryField'],
  ['annas', { minLoginLength: 6 }, ['singleAuth/validation/login/length/min', 6, 'символов']],
  ['ann', { maxLoginLength: 2 }, ['singleAuth/validation/login/length/max', 2, 'символа']],
  ['an-na', { loginAllowedChars: 'a-z0-9' }, ['user/newLoginAllowedChars', 'строчные латинские буквы, цифры']],
  [' a[1] ', { loginAllowedChars: 'a-z[]\\d' }, undefined],
  ['Анна!', {}, undefined],
  [' Igor', {}, 'user/newLoginIsCurrent'],
])('the login "%s" under %j', (login, policy, message) => {
  // The current login is "igor" in all rows, so " Igor" is refused: the comparison ignores outer
  // spaces and case.
  expect(loginCheck(policy)(login, { currentLogin: 'igor' })).toEqual(message)
})

test.each([
  ['', 'errors/mandatoryField'],
  ['Zima1', 'user/newPasswordHintLength'],
  ['old password', 'user/changePass/errNewMatchOld'],
  ['abcdefgh', 'user/changePass/notMatchAtLeastCharGroups/2'],
  ['abc def12', 'user/changePass/notMatchAtLeastCharGroups/2'],
  ['café2027', 'user/changePass/unknownCharacters'],
  ['a1a2a3a4', 'user/changePass/repeatedCharacters'],
  ['aaabcd12', 'user/changePass/successiveCharacters'],
  ['Зима!2027', undefined],
])('the new password "%s": %s', (password, key) => {
  // One policy serves all rows: "Zima1" has 5 of the 8 characters needed, while "abcdefgh" is long
  // enough but has only one of the two groups.
  const policy = { minPassLength: 8, maxPassLength: 20, passGroupCount: 2, specPassChars: '!?' }
  // A message is either a key or a list of a key and its values. Flattening brings both to a list
  // that starts with the key, and undefined stays undefined.
  expect([passwordCheck(policy)(password, { oldPassword: 'old password' })].flat()[0]).toBe(key)
})
