/*
 * Holds the checks for the fields of a new deposit, split by what they depend on. The choices need
 * nothing but a value, so their checks are fixed. Amount, term and rate have limits that differ by
 * offer, so their checks are built for the chosen one. Both kinds are put together from the same
 * small helpers, which pair a validator with a message key.
 */
import { check } from '@/forms/validation/check'
import { amount, digits, isTrue, maxAmount, minAmount, required } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { decimalText } from '@/i18n/numbers/decimal'
import { type DepositType, lowerBoundOf, nonZero } from '../offers/depositOffers'
import { roundSum } from '../offers/offerTexts'

const needed = (message: TextKey) => check({ handler: required, message })

export const choiceChecks = {
  depositGroupId: needed('deposits/open/depositTypeValidation'),
  depositTypeId: needed('deposits/open/termsValidation'),
  fromProductId: needed('deposits/open/sourceValidation'),
  accrualType: needed('deposits/open/accrualTypeValidation'),
  percentToAccountId: needed('deposits/open/percentAccountValidation'),
  percentToCardId: needed('deposits/open/percentCardValidation'),
  endTransferToProductId: needed('deposits/open/periodEndAccountValidation'),
  tarvikOffer: check({ handler: isTrue, message: 'deposits/open/tarvikOfferError' }),
}

/**
 * The message is a key whose text receives the written limit, so the two travel together.
 */
type Bound = readonly [value: string | number | undefined, message: TextKey]

/** The limits if the offer sets none, and their texts in the messages. */
const moneyLimits = { max: '1000000000000000', from: '0,00', to: '999 999 999 999 999,99' }
const dayLimits = { max: '999999999999999', from: '0', to: '999 999 999 999 999' }

/**
 * A missing minimum becomes 0, and a missing, empty or zero maximum becomes the general limit. The
 * message then shows the prepared text: with no limits set, an amount is told '0,00' and '999 999
 * 999 999 999,99'. Otherwise the offer's limit is written with the given function.
 */
const within = ([min, tooSmall]: Bound, [max, tooLarge]: Bound, limits = moneyLimits, write = decimalText) =>
  check(
    { handler: minAmount, min: min ?? 0, message: [tooSmall, min ? write(min) : limits.from] },
    { handler: maxAmount, max: max || limits.max, message: [tooLarge, max ? write(max) : limits.to] },
  )

/**
 * Must be built again when the offer changes, because the limits are read here and not during the
 * check. The rate has to be digits with at most two decimals after a point: '7.5' passes the
 * pattern, while '7,5' and '7.555' do not.
 */
export const offerChecks = (offer: DepositType) => ({
  amount: check(
    needed('deposits/open/amountValidation'),
    within(
      [lowerBoundOf(offer), 'deposits/open/amountNotLessThan'],
      [nonZero(offer.maxAmount), 'deposits/open/amountNotMoreThan'],
      moneyLimits,
      sum => roundSum(sum, offer.currency?.isoCode),
    ),
  ),
  term: check(
    needed('deposits/open/periodValidation'),
    { handler: digits, message: 'deposits/open/monthNumberRequired' },
    within(
      [offer.term?.minTermDays, 'deposits/open/minPeriodValidation'],
      [offer.term?.maxTermDays, 'deposits/open/maxPeriodValidation'],
      dayLimits,
    ),
  ),
  percentRate: check(
    needed('deposits/open/rateValidation'),
    // The checks for amounts would find a number in any text.
    rate => (/^\d+(\.\d{1,2})?$/.test(String(rate)) ? undefined : 'deposits/open/incorrectRateValidation'),
    { handler: amount, message: 'deposits/open/incorrectRateValidation' },
    within(
      [offer.depRateFrom, 'deposits/open/minRateValidation'],
      [offer.depRateTo, 'deposits/open/maxRateValidation'],
    ),
  ),
})
