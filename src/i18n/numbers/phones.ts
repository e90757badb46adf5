import { digitsOf, type MaybeText } from '../masks/normaliser'
import { layOutPhone } from '../masks/phones'

/** The ten digits of a Russian number, hidden ones included; undefined for any other number. */
export const nationalNumber = (value: MaybeText): string | undefined =>
  /^(?:(?:00)?7|8)?([\d*]{10})$/.exec(digitsOf(value, true))?.[1]

/**
 * "+7 (900) 123-45-67" for a Russian number; "+79001234567" with `plain`. With `masked` hidden digits count too. A
 * foreign number keeps all its digits.
 */
export function phone(value: MaybeText, plain = false, withEight = false, masked = false): string {
  if (!value || value.length < 10) return value ?? ''
  const kept = digitsOf(value, masked)
  const prefix = withEight ? '8' : '+7'
  if (kept.length < 10) return prefix + kept
  const national = nationalNumber(kept)
  if (!national) return `+${kept}`
  return prefix + (plain ? national : layOutPhone(national).slice(2))
}

/** @public */
export const phoneNoBrackets = (value: MaybeText): string | undefined =>
  value ? value.replace(/[()\s]/g, ' ') : undefined

/** @public */
export const internationalPhone = (value: MaybeText): string => (value ? `+${value}` : '')

export const isPhoneNumber = (text: string): boolean =>
  /^(\d{10}|[78]\d{10}|\+7\d{10})$/.test(text.replace(/[^\d+]/g, ''))

/** The bank keeps Russian numbers without their prefix. A foreign number is shown as it is. */
export function formatPhoneFromServer(value: MaybeText): string {
  const national = nationalNumber(value)
  return national ? layOutPhone(national) : (value ?? '')
}

export function formatPhoneToServer(value: MaybeText): string | null {
  const kept = digitsOf(value, true)
  return kept === '' || kept === '7' ? null : (nationalNumber(value) ?? kept)
}
