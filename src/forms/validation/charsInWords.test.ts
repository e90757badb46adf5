/*
 * Checks that a rule's character ranges are put into words, and that a negation, a backslash or a
 * range without a name returns the whole rule unchanged.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import { charsInWords } from './charsInWords'

// The expected words come from the dictionary, so it has to be loaded first.
beforeAll(loadAllTexts)

test.each([
  ['a-zA-Z0-9._-', 'латинские буквы, цифры, знаки . _ -'],
  ['А-Яа-яЁёA-Za-z0-9 «»№.,-', 'русские буквы, латинские буквы, цифры, пробел, знаки « » № . , -'],
  ['A-Z', 'заглавные латинские буквы'],
  ['^a-z', '^a-z'],
  ['а-яa-z', 'а-яa-z'],
  ['a-z\\d', 'a-z\\d'],
])('the characters %s read: %s', (chars, words) => expect(charsInWords(chars)).toBe(words))
