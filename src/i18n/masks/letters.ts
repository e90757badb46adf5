import { transliterate } from '@/core/utils/search/transliterate'
import { digitsOf, type Normaliser } from './normaliser'

export const digits: Normaliser = (text, _previous, _values, _previousValues, _name, keepStars) =>
  digitsOf(text, keepStars)

/** Blanks inside an address stay: they may part two of them. */
export const email = (text: string): string => text.trim()

/** Removes only the first character that is no Russian letter. @public */
export const cyrillicString = (text: string): string => text.replace(/[^А-Яа-я]/, '')

export const latinString = (text: string): string => text.replace(/[^A-Za-z]/g, '')

export const lowerCase = (text: string): string => text.toLowerCase()

export const upperCase = (text: string): string => text.toUpperCase()

/** @public */
export const removeSpaces = (value: string | number | null | undefined): string =>
  value ? String(value).replace(/\s/g, '') : ''

/** The longest name that fits on a card. */
export const longestEmbossedName = 26

/** The name as it is embossed on a card. */
export const embossedName = (text: string, strict = false): string =>
  transliterate(text)
    .toUpperCase()
    .replace(strict ? /[^A-Z -]/g : /[^A-Z .-]/g, '')

/** Keeps only the characters that every bank accepts in the texts of a payment. Other dashes and spaces become plain. */
export const unifiedFormat = (text: string): string =>
  text
    .replace(/\p{Pd}/gu, '-')
    .replace(/\p{Zs}/gu, ' ')
    .replace(/[^ -~А-Яа-яЁё«»„“”‘’№\n\r]/g, '')

export const customUnifiedFormat = (text: string): string => unifiedFormat(text).replace(/['«»„“”‘’]/g, '"')

/** The normaliser of a code word: changes its case, then keeps only the parts that match the bank's pattern. */
export const codeWord =
  (forceCase?: string, pattern?: string | RegExp) =>
  (text: string): string => {
    let word = text
    if (forceCase === 'UPPER') word = text.toUpperCase()
    if (forceCase === 'LOWER') word = text.toLowerCase()
    return pattern ? (word.match(new RegExp(pattern, 'g')) ?? []).join('') : word
  }
