import { digitsOf, type MaybeText } from './normaliser'

/** The mask of an account number in the groups in which pages show it: 40817 810 5 123456 78901. */
export const accountGroups = '99999 999 9 999999 99999'

/** 40817.810.5.12345678901: how forms keep an account number. */
export function maskAccountNumber(text: string): string {
  const digits = digitsOf(text)
  if (digits.length <= 5) return text
  return [digits.slice(0, 5), digits.slice(5, 8), digits.slice(8, 9), digits.slice(9)].filter(Boolean).join('.')
}

export const unmaskAccountNumber = (text: MaybeText): string => digitsOf(text).slice(0, 20)

export function maskCardNumber(text: string): string {
  const digits = digitsOf(text, true)
  return [digits.slice(0, 4), digits.slice(4, 8), digits.slice(8, 12), digits.slice(12)].filter(Boolean).join(' ')
}

export const unmaskCardNumber = (text: MaybeText): string => digitsOf(text, true).slice(0, 19)

/** @public */
export const maskProductNumber = (text: unknown, visible = 4, stars = 2): string =>
  typeof text === 'string' && text ? text.slice(-visible).padStart(visible + stars, '*') : ''
