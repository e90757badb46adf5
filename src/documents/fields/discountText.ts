/*
 * Builds the sentence about a reduced charge from the kind of discount, its size and the last day
 * to pay. The kind, in either case of letters, picks a pair of texts, and these fill a common
 * template together with the size and the day.
 */
import type { Amount } from '@/core/money'
import type { Day } from '@/i18n/dates/days'
import { date } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'

/** How the state reduces a charge that is paid in time. */
const DiscountKind = { FIXED: 'FIXED', PERCENT: 'PERCENT', MULTIPLIER: 'MULTIPLIER' } as const

const words = {
  [DiscountKind.FIXED]: ['payments/budget/amountToPayWithDiscount', 'payments/budget/amountToPayWithRub'],
  [DiscountKind.PERCENT]: ['payments/budget/amountToPayWithDiscount', 'payments/budget/amountToPayWithPercent'],
  [DiscountKind.MULTIPLIER]: [
    'payments/budget/amountToPayWithCoefficient',
    'payments/budget/amountToPayWithEmptyValue',
  ],
} as const

const isKnown = (kind: string): kind is keyof typeof words => Object.hasOwn(words, kind)

/** "Сумма указана с учётом скидки 50%. Скидка предоставляется при оплате до 14.03.2026." */
export function discountText(kind?: string | null, size?: Amount | null, until?: Day | null) {
  // All three parts are needed for the sentence. An unknown kind, by contrast, still gets a
  // general label below.
  if (!kind || !size || !until) return undefined
  const known = kind.toUpperCase()
  if (!isKnown(known)) return localize('charges/modal/label/discount')
  const [word, unit] = words[known]
  return localize('payments/budget/amountToPayWithDiscountTipFps', word, size, unit, date(until))
}
