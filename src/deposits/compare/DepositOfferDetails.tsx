/*
 * Turns one offer into rows of label and value. earningTime decides whether the income is exact or
 * an upper limit, and the same flag selects the rate that is shown beside the way of paying
 * interest.
 */
import type { Amount } from '@/core/money'
import { depositTermInfo } from '@/i18n/details'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { localizeText } from '@/i18n/translate'
import { FactRows } from '@/productPages/FactRows'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { type DepositType, lowerBoundOf, nonZero } from '../offers/depositOffers'
import { calculateAmount, earningTime } from '../offers/income'
import { featureText, percentText, rateRangeText } from '../offers/offerTexts'
import type { DepositChoice } from './compareWindow'

/** The details of one offer. The income is that of the calculator's results. */
export function DepositOfferDetails({ offer, ...choice }: DepositChoice & { readonly offer: DepositType }) {
  const { name, rate, depRateFrom, depRateTo, currency, term, percentTerm } = offer
  const { days, isUpTo } = earningTime(offer, choice.chosenPeriod)
  const sum = (amount: Amount | undefined) => getFormattedAmount(amount, currency?.isoCode)
  const income = sum(calculateAmount(offer, days, choice.chosenAmount))
  // A missing or zero rate gives false here, not a text such as "0%".
  const fixedRate = Boolean(rate) && percentText(rate)
  // With isUpTo the range is used, and only if both of its ends are set: a depRateTo of 16 without
  // depRateFrom gives false. Otherwise the fixed rate is reused.
  const paidRate = isUpTo ? Boolean(depRateFrom && depRateTo) && rateRangeText(offer) : fixedRate
  // An upper limit of income gets its prefix with a non-breaking space, which keeps the words and
  // the sum on one line. The row for percentTermInfo needs a rate: a percentTerm alone does not
  // fill it, while a rate alone does.
  return (
    <HeaderBlock header={<Text k="deposits/detailedOfferInfo" />}>
      <FactRows
        rows={[
          ['deposits/yield', isUpTo ? `${localizeText('deposits/offer/upTo')}\u00a0${income}` : income],
          ['deposits/interestRate', fixedRate],
          [name.selectionSum ? 'deposits/open/irreducibleAmount' : 'common/minSum', sum(nonZero(lowerBoundOf(offer)))],
          ['common/maxSum', sum(nonZero(offer.maxAmount))],
          ['deposits/depositCurrency', currency?.name],
          ['deposits/depositTerm', term && depositTermInfo(term)],
          ['deposits/percentTermInfo', paidRate && (percentTerm ? `${percentTerm.name}, ${paidRate}` : paidRate)],
          ['deposits/capitalization', featureText(offer, 'capitalization')],
          ['deposits/replenishment', featureText(offer, 'replenishment')],
          ['deposits/partialWithdrawal', featureText(offer, 'withdrawal')],
          ['deposits/autoprolongation', featureText(offer, 'autoprolongation')],
        ]}
      />
    </HeaderBlock>
  )
}
