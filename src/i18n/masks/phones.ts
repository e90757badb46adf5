import { digitsOf, type MaybeText } from './normaliser'

const groups = (national: string) =>
  [national.slice(0, 3), national.slice(3, 6), national.slice(6, 8), national.slice(8, 10)] as const

/** "+7 (900) 123-45-67" for the ten digits of a national number. */
export function layOutPhone(national: string): string {
  const [code, first, second, third] = groups(national)
  return `+7 (${code}) ${first}-${second}-${third}`
}

/** Formats a national number while it is typed: "+7 (900) 12". */
export function maskPhoneNumber(text: MaybeText, keepStars = false): string {
  const national = digitsOf(text, keepStars).slice(0, 10)
  if (!national) return ''
  const [code, first, second, third] = groups(national)
  if (third) return `+7 (${code}) ${first}-${second}-${third}`
  if (second) return `+7 (${code}) ${first}-${second}`
  return first ? `+7 (${code}) ${first}` : `+7 (${code}`
}

/**
 * The national number in a typed phone. The trunk prefix 8 is removed only from a complete number, and a number that is
 * too long keeps all its digits.
 */
export function unmaskPhoneNumber(text: MaybeText, keepStars = false): string {
  const kept = digitsOf(text, keepStars)
  if (kept.startsWith('7') && kept.length <= 11) return kept.slice(1)
  return kept.length === 11 && kept.startsWith('8') ? kept.slice(1) : kept
}
