/*
 * Turns one condition of a credit program into what the request form shows and accepts: hints
 * beside the amount and the term, and the checks for both fields. Hints and checks read the same
 * condition, so a change to how fixed or flexible values are treated has to be made in both. Fixed
 * values matter only when there are at least two of them; otherwise the flexible range applies, if
 * the condition has one.
 */
import type { ReactElement } from 'react'
import { compareAmounts, parseAmount } from '@/core/money'
import type { FieldCheck } from '@/forms/state/liveForm'
import { check } from '@/forms/validation/check'
import { amount, maxAmount, minAmount, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { inlineAmount } from '@/i18n/money/amounts'
import { currencySymbol } from '@/i18n/money/currencies'
import { strEnd } from '@/i18n/plural'
import { localizeText } from '@/i18n/translate'
import type { CreditCondition } from '../programs/creditPrograms'

/** The picker has room for five terms. */
export const offeredTerms = ({ fixTerms = [] }: CreditCondition) => fixTerms.slice(0, 5)

const inFull = (amount: number | undefined) => inlineAmount(amount, { softScale: true })

/**
 * Two or more fixed amounts win over a range and are all listed, joined by semicolons. A range is
 * shown only if its ends differ: 1000 to 5000 gives a hint, 1000 to 1000 gives none.
 */
export function amountHint({
  flexibleAmount,
  minAmount,
  maxAmount,
  fixAmounts = [],
  currency,
}: CreditCondition): ReactElement | undefined {
  const sign = currencySymbol(currency?.isoCode)
  if (fixAmounts.length > 1) return localize('credits/open/fixAmounts', fixAmounts.map(inFull).join('; '), sign)
  return flexibleAmount && minAmount !== maxAmount
    ? localize('credits/open/amountRange', inFull(minAmount), inFull(maxAmount), sign)
    : undefined
}

/** "6 месяцев", "1 года", "2 лет 6 месяцев": how a term stands after "от" and "до". */
function inGenitive(term: number): string {
  // 30 months become 2 years and 6 months.
  const [years, months] = [Math.floor(term / 12), term % 12]
  // A count of zero gives false, which the filter below drops, so 12 months read as one year with
  // no months. The plural form is passed twice because the genitive needs only two forms here.
  const counted = (count: number, one: TextKey, others: TextKey) =>
    count > 0 && `${count} ${localizeText(strEnd(count, [one, others, others]))}`
  return [counted(years, 'format/year1', 'format/year2'), counted(months, 'format/mount1', 'format/mount2')]
    .filter(Boolean)
    .join(' ')
}

/**
 * Fixed terms come first, and only those the picker offers. Of 3, 6, 12, 24, 36 and 60 months the
 * first five remain, so the hint names 3 months and 3 years. The order is the condition's own;
 * nothing is sorted here. A single fixed term leaves `others` empty and falls through to the
 * flexible range, which is given in plain months.
 */
export function termHint(condition: CreditCondition): ReactElement | undefined {
  const { flexibleTerm, minTerm, maxTerm } = condition
  const [first, ...others] = offeredTerms(condition).map(inGenitive)
  if (others.length > 0) return localize('credits/open/fixTermsRange', first, others.at(-1))
  if (!flexibleTerm) return undefined
  return minTerm === maxTerm
    ? localize('credits/open/termRange2', minTerm)
    : localize('credits/open/termRange', minTerm, maxTerm)
}

/** Allows only the fixed values. If there is only one, any value is allowed. */
const oneOf =
  (fixed: readonly number[] | undefined, message: TextKey): FieldCheck =>
  value =>
    fixed && fixed.length > 1 && !fixed.some(one => compareAmounts(one, parseAmount(value)) === 0) ? message : undefined

export function requestAmountCheck(condition: CreditCondition, scale: number): FieldCheck {
  // For a condition that isn't flexible both bounds are left undefined, even if the record has
  // them. Then `max` falls back to a very high ceiling below, and `oneOf` does the real limiting.
  const { minAmount: min, maxAmount: max } = condition.flexibleAmount ? condition : {}
  return check(
    { handler: required, message: 'credits/open/chooseAmountCheck' },
    { handler: amount, scale, message: 'credits/open/validAmountCheck' },
    { handler: minAmount, min, message: ['credits/open/minAmountCheck', inFull(min)] },
    {
      handler: maxAmount,
      max: max ?? 1e15,
      message: ['credits/open/maxAmountCheck', inFull(max ?? 999_999_999_999_999)],
    },
    oneOf(condition.fixAmounts, 'credits/open/amountNotAvailable'),
  )
}

export function requestTermCheck(condition: CreditCondition): FieldCheck {
  const { durationFrom, durationTo, minTerm, maxTerm } = condition.flexibleTerm ? condition : {}
  // The duration fields take precedence over the term fields. With `||` a zero counts as not set:
  // durationTo 0 and maxTerm 60 give 60, and if both are empty the limit is 600.
  const min = durationFrom || minTerm
  const max = durationTo || maxTerm || 600
  // The pattern accepts whole numbers from 1 without leading zeros: "12" passes, while "0", "012"
  // and "1.5" fail.
  return check(
    { handler: required, message: 'credits/open/chooseTermCheck' },
    value => (/^[1-9]\d*$/.test(String(value)) ? undefined : 'credits/open/validTermCheck'),
    { handler: minAmount, min, message: ['credits/open/minTermCheck', min] },
    { handler: maxAmount, max, message: ['credits/open/maxTermCheck', max] },
    oneOf(condition.fixTerms, 'credits/open/termNotAvailable'),
  )
}
