/*
 * Turns the conditions of a credit program into short texts for its rate, amount and term. A fixed
 * value or a list of fixed values takes precedence over a range. The page size of the payment
 * table is worked out here too.
 */
import { inlineAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import type { CreditCondition } from '../programs/creditPrograms'

/** A highest rate of this value means that there is no limit. */
const noRateLimit = 99.99

export const percentText = (rate: number | undefined) => (rate === undefined ? '' : `${decimalText(rate)}%`)

export function rateText({ rate, minRate, maxRate = noRateLimit }: CreditCondition): string {
  if (rate !== undefined) return percentText(rate)
  // minRate 12 and maxRate 18 give a range. Without maxRate the default of 99.99 applies, which is
  // not below itself, so the text names the lower end alone.
  return maxRate < noRateLimit
    ? localizeText('format/fromTo', percentText(minRate), percentText(maxRate))
    : localizeText('format/from', percentText(minRate))
}

export function amountText({ fixAmounts, minAmount, maxAmount, currency }: CreditCondition): string {
  const sum = (amount: number | undefined) => inlineAmount(amount, { softScale: true, currencyIso: currency?.isoCode })
  // An empty list of fixed amounts counts as none and falls back to the range.
  return fixAmounts?.length
    ? fixAmounts.map(sum).join(', ')
    : localizeText('format/fromTo', sum(minAmount), sum(maxAmount))
}

export function termText({ fixTerms = [], minTerm, maxTerm = 0 }: CreditCondition): string {
  const last = fixTerms.at(-1)
  // The word for months follows the last number, so after 6, 12, 24 it agrees with 24.
  if (last !== undefined) {
    const months = strEnd(last, ['format/mount', 'format/mount1', 'format/mount2'] as const)
    return `${fixTerms.join(', ')} ${localizeText(months)}`
  }
  // "до 24 месяцев", "до 21 месяца"
  const months = strEnd(maxTerm, ['format/mount1', 'format/mount2', 'format/mount2'] as const)
  return `${localizeText('format/fromTo', minTerm, maxTerm)} ${localizeText(months)}`
}

/** Gives the fewest pages of at most 120 rows, all of nearly the same size. */
export const paymentTablePageSize = (rows: number) => Math.ceil(rows / Math.ceil(rows / 120))
