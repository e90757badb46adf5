import { transliterate } from '@/core/utils/search/transliterate'
import { digitsOf, type MaybeText, type Normaliser } from './normaliser'

export const digits: Normaliser = (text, _previous, _values, _previousValues, _name, keepStars) =>
  digitsOf(text, keepStars)

export const email: Normaliser = (text, _previous, _values, _previousValues, _name, keepStars) =>
  text.replace(keepStars ? /[^.\w@*-]/g : /[^.\w@-]/g, '')

/** Removes only the first character that is no Russian letter. */
export const cyrillicString = (text: string): string => text.replace(/[^А-Яа-я]/, '')

export const latinString = (text: string): string => text.replace(/[^A-Za-z]/g, '')

export const lowerCase = (text: string): string => text.toLowerCase()

export const upperCase = (text: string): string => text.toUpperCase()

export const removeSpaces = (value: string | number | null | undefined): string =>
  value ? String(value).replace(/\s/g, '') : ''

export const removeCyrillicChars = (text: MaybeText): string => (text ?? '').replace(/[А-Яа-яЁё]/g, '')

/** The name as it is embossed on a card. */
export const embossedName = (text: string, strict = false): string =>
  transliterate(text)
    .toUpperCase()
    .replace(strict ? /[^A-Z -]/g : /[^A-Z .-]/g, '')
    .slice(0, 26)

/** Keeps only the characters that every bank accepts in the texts of a payment. */
export const unifiedFormat = (text: string): string => text.replace(/[^ -~А-Яа-яЁё«»„“”‘’№\n\r]/g, '')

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
