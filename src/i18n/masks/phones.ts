import { digitsOf, type MaybeText } from './normaliser'

const groups = (national: string) =>
  [national.slice(0, 3), national.slice(3, 6), national.slice(6, 8), national.slice(8, 10)] as const

/** "+7 (900) 123-45-67" for the ten digits of a national number. */
export function layOutPhone(national: string): string {
  const [code, first, second, third] = groups(national)
  return `+7 (${code}) ${first}-${second}-${third}`
}

const lastTen = (value: string) => digitsOf(value, true).slice(-10)

/** A complete number in a field doesn't change when a digit is added. A longer pasted one keeps its last ten digits. */
export function phoneValue(value: string, previous = ''): string {
  if (value.length === 20 && previous.length === 18) return previous.slice(1)
  if (value.length === 20 && previous.length === 17) return `+${previous}`
  return value.length > 17 ? layOutPhone(lastTen(value)) : value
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

/** The national number in a typed or pasted phone. The trunk prefix 8 is removed only from a complete number. */
export function unmaskPhoneNumber(text: MaybeText, keepStars = false): string {
  const kept = digitsOf(text, keepStars)
  if (kept.startsWith('7')) return kept.slice(1, 11)
  return kept.length === 11 && kept.startsWith('8') ? kept.slice(1) : kept
}
