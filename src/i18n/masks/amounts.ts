import { splitAmountText } from '@/core/money'
import { DEFAULT_SCALE, MAX_LENGTH, PERIOD } from '../money/settings'

const dropLeadingZero = (text: string) => text.replace(/^0(?=\d)/, '')

/** Writes a whole or fractional number with a point. Any other text stays as it is. */
export const float = (text: string): string =>
  /^\d+([.,]\d+)?$/.test(text) ? dropLeadingZero(text.replace(',', '.')) : text

export const float2 = (text: string): string =>
  /^\d{0,16}[.,]?\d{0,2}$/.test(text) ? dropLeadingZero(text.replace(',', '.')) : text

/**
 * The value of an amount field for a typed or pasted text: "1 234,567 ₽" gives "1234.56".
 * "0.00" loses its last digit, so that a zero amount can't be completed.
 */
export function amountValue(
  text: string | number | null | undefined = '',
  scale = DEFAULT_SCALE,
  separator: string = PERIOD,
  maxLength = MAX_LENGTH,
): string {
  const [digits, fraction] = splitAmountText(String(text ?? ''))
  const whole = digits.slice(0, maxLength - 3).replace(/^0+(?=\d)/, '') || '0'
  if (fraction === undefined || scale === 0) return whole
  const isZero = whole === '0' && fraction.length >= scale && /^0*$/.test(fraction.slice(0, scale))
  return whole + separator + fraction.slice(0, isZero ? scale - 1 : scale)
}
