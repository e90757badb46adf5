/*
 * Turns account numbers, card numbers and expiry dates into the text shown on screen. The
 * formatters work by position: they cut a string at fixed offsets and expect it without spaces.
 * Masking replaces characters one for one before the cut, so the groups fall in the same places
 * with or without it. Where the kind of product is not given, it is guessed from the shape of the
 * number, and the choice then passes to the formatter for that kind. Missing input mostly gives an
 * empty string, and a number of unknown shape comes back unchanged.
 */
import type { MaybeText } from '../masks/normaliser'

interface Numbered {
  readonly number?: string | null
}

/** "40817 810 5 123456 78901" */
export function accountNumber(number: MaybeText): string {
  // A text longer than 20 characters can't be an account number in this layout, so it is returned
  // ungrouped.
  if (!number || number.length > 20) return number ?? ''
  // The groups hold 5, 3, 1, 6 and 5 characters, which add up to the 20 of a full number.
  const groups = [number.slice(0, 5), number.slice(5, 8), number.slice(8, 9), number.slice(9, 15), number.slice(15)]
  return groups.join(' ')
}

/** "•• 3456", which never breaks between the dots and the digits. */
export const maskedProductNumber = (number: MaybeText): string => (number ? `••\u00a0${number.slice(-4)}` : '')

/** "Visa Classic •• 3456" */
export function cardNumber(number: MaybeText, prefix?: MaybeText): string {
  // The last four characters are all that is shown, so a shorter number gives an empty string and
  // the prefix is dropped with it.
  if (!number || number.length < 4) return ''
  return (prefix ? `${prefix} ` : '') + maskedProductNumber(number)
}

/**
 * Keeps the first six and the last four digits and puts one star for each digit between:
 * "1234567890123456" becomes "123456******3456". The length must stay the same because callers
 * slice the result by position. A text with fewer than eleven digits, or with anything but digits,
 * doesn't match and is returned as it is, so a number that already has stars is not changed again.
 */
const hideMiddle = (number: string) =>
  number.replace(/^(\d{6})(\d+)(\d{4})$/, (_, first: string, middle: string, last: string) =>
    [first, '*'.repeat(middle.length), last].join(''),
  )

/** "1234 5678 9012 3456"; with `mask` "1234 56** **** 3456". */
export function cardNumberFull(number: MaybeText, mask = false, noSpaces = false): string {
  if (!number) return ''
  const shown = mask ? hideMiddle(number) : number
  // The last group takes whatever is left: four characters of a 16-digit number, seven of a
  // 19-digit one.
  const groups = [shown.slice(0, 4), shown.slice(4, 8), shown.slice(8, 12), shown.slice(12)]
  return groups.join(noSpaces ? '' : ' ')
}

/** "** 3456" @public */
export function cardNumberPartially(number: MaybeText, mask = false, noSpaces = false): string {
  if (!number) return ''
  const shown = mask ? hideMiddle(number) : number
  // Starts at the eleventh character. For "1234567890123456" this gives "12 3456", and "** 3456"
  // with `mask`.
  return [shown.slice(10, 12), shown.slice(12)].join(noSpaces ? '' : ' ')
}

/**
 * Compares the type exactly, in lower case, and shows a card number in full. `productNumberByType`
 * differs in both: it ignores case and masks cards.
 */
export function numberByType(number: string, type?: string): string {
  if (type === 'card') return cardNumberFull(number)
  return type === 'account' || type === 'deposit' ? accountNumber(number) : number
}

/**
 * Accepts the type in any case, so "CARD" works like "card". Cards are always masked here, and a
 * number of an unknown or absent type is returned ungrouped.
 */
export function productNumberByType(number: string, type?: string): string {
  const kind = type?.toLowerCase()
  if (kind === 'card' || kind === 'payment_card') return cardNumberFull(number, true)
  return kind === 'account' || kind === 'deposit' ? accountNumber(number) : number
}

/**
 * Tells the kind by length: exactly 20 digits are an account, 16 to 19 characters a card. The two
 * can't overlap. A card may have stars after its first six digits, so "123456******3456" is
 * recognised too and ends up as "1234 56** **** 3456".
 */
function guessType(number: string): string | undefined {
  if (/^\d{20}$/.test(number)) return 'account'
  return /^\d{6}[\d*]{6,9}\d{4}$/.test(number) ? 'card' : undefined
}

/**
 * Two capital letters, two digits and 11 to 30 more characters, so 15 to 34 in all, without
 * spaces. `groupedNumber` tests this before it looks at the type, so an IBAN is split into fours
 * even if a type is passed.
 */
const isIban = (number: string) => /^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/.test(number)

/** In groups, also where the document doesn't name the kind of the product. */
export const groupedNumber = (number: string, type = guessType(number)): string =>
  isIban(number) ? number.replace(/.{4}(?=.)/g, '$& ') : productNumberByType(number, type)

/**
 * Checks only the length: a number of 16 or more characters gives its last four, a shorter or
 * absent one gives an empty string. The callers use that empty string as the sign that there is
 * nothing to show.
 */
const lastOfCard = ({ number }: Numbered) => (number && number.length > 15 ? number.slice(-4) : '')

/** "•• 3456" without a mode, "*3456" with the mode "asterisk", "3456" with any other. */
export function shortCardNumber(product: Numbered = {}, mode = ''): string {
  const last = lastOfCard(product)
  // Without digits the result is empty in every mode, so no lone dots or asterisk appear.
  if (!last || (mode && mode !== 'asterisk')) return last
  return mode ? `*${last}` : maskedProductNumber(last)
}

export function bulletCardNumber(product: Numbered = {}): string {
  const last = lastOfCard(product)
  // `&&` passes the empty string on, so the row of bullets is never shown without digits after it.
  return last && `•••• •••• •••• ${last}`
}

/** "Зарплатная •• 3456". The space at the end stays if there is no number. */
export const productNameWithLastDigits = (
  product: Numbered & { readonly name?: string | null; readonly systemName?: string | null },
  withoutNumber = false,
): string => `${product.name || product.systemName || ''} ${withoutNumber ? '' : maskedProductNumber(product.number)}`

/**
 * Reads the month and year from a text such as "31.03.2027 00:00:00", which gives "03 / 27" or "03
 * / 2027". The year is captured in two halves so that the short form can leave out the first. The
 * pattern needs the time as well: a date alone, like any other text that doesn't match, gives an
 * empty string.
 */
const expiry = (value: MaybeText, year: 'short' | 'full') => {
  const [, month, century, decade] = /^\d\d\.(\d\d)\.(\d\d)(\d\d) \d\d:\d\d:\d\d$/.exec(value ?? '') ?? []
  return month ? `${month} / ${year === 'full' ? century : ''}${decade}` : ''
}

/** "03 / 27" */
export const cardExpired = (value: MaybeText): string => expiry(value, 'short')

/** "03 / 2027" */
export const cardExpiredFullYear = (value: MaybeText): string => expiry(value, 'full')
