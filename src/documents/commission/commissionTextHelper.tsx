/*
 * Chooses the words for a fee from whichever fields the bank has filled in. A non-zero sum comes
 * first, then the bank's own text, and last the wording of limits or of a zero sum in
 * `limitsText`. All wordings share the currency found by `feeCurrencyOf`.
 */
import type { ReactNode } from 'react'
import { type Amount, compareAmounts, isZero } from '@/core/money'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import { textLinkify } from '@/ui/text/Linkify'
import type { TransferCommission } from '../documentRecords'

/**
 * Zero counts as given, so a plain truthiness test would not do: a fee of 0 is an answer, an
 * absent one is not.
 */
const isGiven = <Value,>(value: Value | null | undefined | ''): value is Value =>
  value !== undefined && value !== null && value !== ''

const roubles: ReadonlySet<string> = new Set([currencyCodes.currISOCodeLegacy, currencyCodes.currISOCode])

/** The address of the bank's tariffs. They open in a frame, so only an https address is used. */
export const tariffsOf = ({ link, tariffsUrl }: TransferCommission) =>
  [link, tariffsUrl].find(address => address && /^https:\/\//i.test(address)) ?? undefined

/**
 * `||` skips empty strings as well as absent fields. With no currency at all the fee is taken to
 * be in roubles.
 */
export const feeCurrencyOf = (commission: TransferCommission | null | undefined): string =>
  commission?.currencyIsoCode || commission?.currCode || commission?.currency || currencyCodes.currISOCodeLegacy

/**
 * In roubles `softScale` drops empty kopecks: 10 reads '10 ₽', but 1500.5 reads '1 500,50 ₽'.
 */
const knownFee = (amount: Amount | undefined | null, currencyIso: string) =>
  roubles.has(currencyIso)
    ? localize('history/commission/full/fixed/current', getFormattedAmount(amount, { softScale: true }))
    : localize('history/commissionCurrency', getFormattedAmount(amount, { currencyIso }))

/**
 * Expects at least one of the three sums to be given, which `getCommissionText` has checked.
 * Otherwise the last line would word a missing maximum.
 */
function limitsText(commission: TransferCommission, currencyIso: string): ReactNode {
  const { amount, minAmount, maxAmount } = commission
  const format = (value: typeof amount) => getFormattedAmount(value, { currencyIso })
  const kind = commission.changed ? 'changed' : 'full'
  const fixed = (value: typeof amount) => {
    // Tested before zero, so a fee that has changed to nothing is still announced as a change.
    if (commission.changed) return localize('history/commission/changed/fixed', format(value))
    if (isZero(value)) return localize('common/noCommission')
    const tariffs = tariffsOf(commission)
    return tariffs
      ? localize.xml('history/commissionCurrencyLink', format(value), tariffs)
      : knownFee(value, currencyIso)
  }
  if (isGiven(minAmount) && isGiven(maxAmount)) {
    // Compared as amounts, not as text: 10 and '10.00' make one fixed fee, 10 and 20 a range.
    return compareAmounts(minAmount, maxAmount) === 0
      ? fixed(minAmount)
      : localize(`history/commission/${kind}/fromTo`, format(minAmount), format(maxAmount))
  }
  if (isGiven(minAmount)) return localize(`history/commission/${kind}/from`, format(minAmount))
  return isGiven(amount) ? fixed(amount) : localize(`history/commission/${kind}/to`, format(maxAmount))
}

export const commissionTextHelper = {
  /** The fee of an operation in words. With `full` it also says that there is no fee. */
  getCommissionText(commission: TransferCommission | null | undefined, full = false): ReactNode {
    if (!commission) return ''
    const { amount, minAmount, maxAmount, commissionText } = commission
    const currencyIso = feeCurrencyOf(commission)
    // `isZero` also holds for an absent sum, so `{}` and `{ amount: 0 }` both go on to the steps
    // below.
    if (!isZero(amount)) return knownFee(amount, currencyIso)
    const hasLimits = isGiven(minAmount) || isGiven(maxAmount)
    if (full && !hasLimits) return localize('common/noCommission')
    // Null lets the caller leave out the whole line.
    if (!hasLimits && !isGiven(amount)) return null
    if (commissionText) return textLinkify.replaceAnchors(commissionText, tariffsOf(commission))
    return limitsText(commission, currencyIso)
  },
}
