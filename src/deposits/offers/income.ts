import { type Amount, addAmounts, divideAmount, multiplyAmount, subtractAmounts } from '@/core/money'
import { type DepositType, daysOf, type PeriodStyle } from './depositOffers'

type Rate = Amount | undefined

/** Incomes are rounded to kopecks only where they are shown. */
const places = 12

/** The bank's year has 365 days, a leap year too. */
export const calculateTrivialAmount = (rate: Rate, days: number, amount: Amount): string =>
  divideAmount(multiplyAmount(multiplyAmount(amount, rate), days), 100 * 365, places)

const dayLength = 24 * 60 * 60 * 1000

/** The interest joins the deposit at the end of each calendar month, quarter or year, counted from today. */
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

/** By the code of `percentTerm`. Interest that is paid in advance or at the end earns none of its own. */
const capitalisationMonths: Readonly<Record<number, number>> = { 2: 1, 3: 3, 4: 12 }

export const bestRateOf = ({ flexibleTerm, depRateTo, rate }: DepositType): Rate => (flexibleTerm ? depRateTo : rate)

export function calculateAmount(offer: DepositType, days: number, amount: Amount): string {
  const months = offer.capitalization && capitalisationMonths[Number(offer.percentTerm?.code)]
  const rate = bestRateOf(offer)
  return months ? calculateIntervalAmount(rate, days, amount, months) : calculateTrivialAmount(rate, days, amount)
}

export interface EarningTime {
  readonly days: number
  /** The rate or the days are the best of a range, so the income is "up to". */
  readonly isUpTo: boolean
}

/** For how long an offer is reckoned: the chosen days, or with the term list its own term. */
export function earningTime(offer: DepositType, style: PeriodStyle, period: unknown): EarningTime {
  const own = style === 'droplist' ? daysOf(offer.term) : undefined
  return {
    days: own?.[1] ?? (Number(period) || 0),
    isUpTo: Boolean(offer.flexibleTerm || (own && offer.term?.flexibleTerm)),
  }
}
