import type { TextKey } from '@/i18n/dictionary'
import { strEnd } from '@/i18n/plural'

/** "21 символа", "22 символов": what follows "не больше" in a text with "%s %r". */
export const symbolCount = (count: string | number = 0): readonly [string | number, TextKey] => [
  count,
  strEnd<TextKey>(count, ['numerals/symbols/1', 'numerals/symbols/2', 'numerals/symbols/2']),
]
