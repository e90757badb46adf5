import { transliterate } from '@/core/utils/search/transliterate'
import { maskFormat } from '../typing/maskFormat'
import { type CharsFilter, passesFilter } from '../typing/textRules'
import { symbolCount } from '../validation/symbolCount'
import type { FormMessage } from '../validation/validate'

interface FieldLimits {
  readonly mask?: string | undefined
  readonly maskChar?: string | undefined
  readonly charsFilter?: CharsFilter | undefined
  readonly maxLength?: number | undefined
  /** Gives a text the form that the field keeps. */
  readonly clean?: (text: string) => string
}

/** The characters that the field would drop to keep a text. Blanks may go, and ъ and ь have no Latin letter. */
export function foreignIn(text: string, clean: (text: string) => string): readonly string[] {
  const cleaned = clean(text)
  if (cleaned === text) return []
  const isDropped = (character: string) => !cleaned.includes(character) && clean(character) === ''
  return [...new Set(text.replace(/[\s\p{Cf}]/gu, ''))].filter(one => transliterate(one) !== '' && isDropped(one))
}

/** Why a field can't hold a text, which then stays in it unchanged; undefined if it can. */
export function misfitOf(text: string, limits: FieldLimits): FormMessage | undefined {
  const { mask, maskChar, charsFilter, maxLength, clean } = limits
  if (!text) return undefined
  if (mask)
    return maskFormat(mask.toLowerCase(), maskChar).read(text) === undefined ? 'validator/wrongValue' : undefined
  const foreign = clean ? foreignIn(text, clean) : []
  if (foreign.length > 0) return ['validator/foreignCharacters', foreign.join(' ')]
  if (charsFilter && !passesFilter(text, charsFilter)) return 'validator/wrongValue'
  return maxLength && text.length > maxLength ? ['validator/maxLength', ...symbolCount(maxLength)] : undefined
}
