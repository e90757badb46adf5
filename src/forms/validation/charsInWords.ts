import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'

const rangeNames: readonly (readonly [ranges: readonly string[], name: TextKey])[] = [
  [['А-Я', 'а-я', 'Ё', 'ё'], 'user/chars/russian'],
  [['a-z', 'A-Z'], 'user/chars/latin'],
  [['a-z'], 'user/chars/smallLetters'],
  [['A-Z'], 'user/chars/capitals'],
  [['0-9'], 'user/chars/digits'],
  [[' '], 'user/chars/space'],
]

/**
 * The characters that a rule of the bank allows, written as in a regular expression, in the customer's words. What has
 * no name here is shown as the bank has written it.
 */
export function charsInWords(chars: string): string {
  let rest = chars
  const names: string[] = []
  for (const [ranges, name] of rangeNames) {
    if (!ranges.every(range => rest.includes(range))) continue
    for (const range of ranges) rest = rest.replace(range, '')
    names.push(localizeText(name))
  }
  if (/^\^|\\|[^.]-./.test(rest)) return chars
  if (rest) names.push(localizeText('user/chars/signs', [...rest].join(' ')))
  return names.join(', ')
}
