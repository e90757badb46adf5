import { digitsOf, type MaybeText } from './normaliser'

/** 770-001: the code of the division that issued a passport. */
export const divisionMask = (text: string): string =>
  text.length === 6 ? `${text.slice(0, 3)}-${text.slice(3)}` : text

export const maskPassportSerial = (text: string): string => digitsOf(text).slice(0, 4)

export const maskPassportNumber = (text: string): string => digitsOf(text).slice(0, 6)

/** 123-456-789 01, if there are at least eleven characters. */
export const layOutInsuranceNumber = (kept: string): string =>
  kept.replace(/^.*(.{3})(.{3})(.{3})(.{2})$/, '$1-$2-$3 $4')

export const unmaskInsuranceNumber = (text: MaybeText, keepStars = false): string => digitsOf(text, keepStars)

/** Joins the three fields of the tax period of a budget payment into one text, as it is printed. */
export function maskBudgetField107(param1: string, param2?: string, param3?: string): string {
  if (!param1 || !param2) return param1
  return param3 ? `${param1}.${param2}.${param3}` : `${param1}.${param2}`
}

export function unmaskBudgetField107(text: MaybeText) {
  const [param1 = '', param2 = '', param3 = ''] = (text ?? '').split('.')
  return { param1, param2, param3 }
}

/** @public */
export const unmaskIPD = (text: MaybeText): string | undefined =>
  text ? text.replace(/[^\dA-Za-zА-Яа-яЁё]/g, '').slice(0, 16) : undefined

/** The hexadecimal digits of a house's identifier. */
export const unmaskGUID = (text: MaybeText): string | undefined =>
  text ? text.replace(/[^\dA-Fa-f]/g, '').slice(0, 32) : undefined
