import { type Amount, addAmounts, divideAmount, multiplyAmount, subtractAmounts } from '@/core/money'
import { type DepositType, daysOf } from './depositOffers'

type Rate = Amount | undefined

/** Decimal places of the computed incomes. They are rounded to kopecks only when they are shown. */
const places = 12

/** The bank counts 365 days a year, in leap years too. */
export const calculateTrivialAmount = (rate: Rate, days: number, amount: Amount): string =>
  divideAmount(multiplyAmount(multiplyAmount(amount, rate), days), 100 * 365, places)

const dayLength = 24 * 60 * 60 * 1000

/** The interest is added to the deposit at the end of each calendar month, quarter or year, from today on. */
export function calculateIntervalAmount(rate: Rate, days: number, amount: Amount, months: number): string {
  const now = new Date()
  const today = Date.UTC(now.getFullYear(), now.getMonth(), now.getDate())
  let nextMonth = now.getMonth() - (now.getMonth() % months)
  let balance = amount
  for (let counted = 0; counted < days; ) {
    nextMonth += months
    const reached = Math.min(days, (Date.UTC(now.getFullYear(), nextMonth, 0) - today) / dayLength)
    balance = addAmounts(balance, calculateTrivialAmount(rate, reached - counted, balance))
    counted = reached
  }
  return subtractAmounts(balance, amount)
}

/**
 * Months between two additions of the interest, by the code of `percentTerm`. Interest paid in advance or at the end is
 * never added.
 */
const capitalisationMonths: Readonly<Record<number, number>> = { 2: 1, 3: 3, 4: 12 }

export const bestRateOf = ({ flexibleTerm, depRateTo, rate }: DepositType): Rate => (flexibleTerm ? depRateTo : rate)

export function calculateAmount(offer: DepositType, days: number, amount: Amount): string {
  const months = offer.capitalization && capitalisationMonths[Number(offer.percentTerm?.code)]
  const rate = bestRateOf(offer)
  return months ? calculateIntervalAmount(rate, days, amount, months) : calculateTrivialAmount(rate, days, amount)
}

export interface EarningTime {
  readonly days: number
  /** The rate or the days are the highest of a range, so the income is shown as "up to". */
  readonly isUpTo: boolean
}

/** The days for which the income of an offer is computed: the chosen ones, or the offer's longest term. */
export function earningTime(offer: DepositType, chosenPeriod: string | number): EarningTime {
  const chosenDays = Number(chosenPeriod) || undefined
  return {
    days: chosenDays ?? daysOf(offer.term)?.[1] ?? 0,
    isUpTo: Boolean(offer.flexibleTerm || (!chosenDays && offer.term?.flexibleTerm)),
  }
}
