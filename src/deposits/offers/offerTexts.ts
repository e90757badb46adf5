/*
 * Turns an offer's rate, sums and features into localized texts. `rateText` picks a range for
 * offers with `flexibleTerm` and a single percentage for the others; both format their numbers
 * through `rateNumber`, so they look alike.
 */
import type { Amount } from '@/core/money'
import { inlineAmount } from '@/i18n/money/amounts'
import { decimalText } from '@/i18n/numbers/decimal'
import { localizeText } from '@/i18n/translate'
import type { DepositType } from './depositOffers'

/**
 * An absent rate is shown as zero.
 */
export const rateNumber = (rate: Amount | undefined) => decimalText(rate ?? 0)

export const percentText = (rate: Amount | undefined) => localizeText('deposits/offer/percent', rateNumber(rate))

export const rateRangeText = ({ depRateFrom, depRateTo }: DepositType) =>
  localizeText('deposits/offer/percentRange', rateNumber(depRateFrom), rateNumber(depRateTo))

export const rateText = (offer: DepositType) => (offer.flexibleTerm ? rateRangeText(offer) : percentText(offer.rate))

/** Formats a sum, without kopecks if it has none. */
export const roundSum = (amount: Amount | undefined, currencyIso: string | null | undefined) =>
  inlineAmount(amount, { currencyIso: currencyIso ?? null, softScale: true })

/**
 * Endings of the text keys: `withdrawal` set to true gives "deposits/withPartialWithdrawal", while
 * false or absent gives "deposits/withoutPartialWithdrawal".
 */
const features = {
  capitalization: 'Capitalization',
  replenishment: 'Replenishment',
  withdrawal: 'PartialWithdrawal',
  autoprolongation: 'Autoprolongation',
} as const

/** Gives "с пополнением" or "без пополнения". */
export const featureText = (offer: DepositType, feature: keyof typeof features) =>
  localizeText(`deposits/${offer[feature] ? 'with' : 'without'}${features[feature]}`)

/** What sets the offer apart from others of the same name. */
export function distinctionText({ name, depIrreducibleAmt, currency, conditions }: DepositType): string | undefined {
  // Without `selectionSum`, or if the formatted balance is empty, the conditions are returned, and
  // these may be undefined.
  const balance = name.selectionSum && roundSum(depIrreducibleAmt, currency?.isoCode)
  return balance ? `${localizeText('deposits/offer/irreducibleAmount')} ${balance}` : conditions
}
