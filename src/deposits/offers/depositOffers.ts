import type { Configs } from '@/core/data/configs'
import type { entityTypes } from '@/core/data/entityTypes'
import { type Amount, compareAmounts, isZero } from '@/core/money'
import type { ServerDate } from '@/i18n/dates/days'

/** A fixed number of days. With `flexibleTerm`, a range that includes both ends. */
export interface OfferTerm {
  /** The label. An offer refers by it to the catalogue of terms. */
  readonly term?: string
  readonly flexibleTerm?: boolean
  readonly termdays?: number
  readonly minTermDays?: number
  readonly maxTermDays?: number
}

export interface DepositTerm extends OfferTerm {
  readonly id: string
}

export interface AccrualType {
  readonly code: string
  readonly name: string
}

/** Set in the group for all its offers, or in each offer. */
interface Arrangements {
  readonly prolongation?: { readonly code: string }
  /** Where the interest can be paid. */
  readonly accrualTypes?: readonly AccrualType[]
}

export interface DepositGroup extends Arrangements {
  readonly id: string
  readonly name: string
  readonly conditionTitle?: string
  /** One condition on each line. */
  readonly conditions?: string
  readonly conditionsUrl?: string
}

/** An offer: one group in one currency, for one term and one range of amounts. */
export interface DepositType extends Arrangements {
  readonly entityType: typeof entityTypes.DEPOSIT_TYPE
  readonly id: string
  /** The group of the offer. With `selectionSum` the group's offers differ by their minimum balance. */
  readonly name: { readonly id: string; readonly name: string; readonly selectionSum?: boolean }
  readonly currency?: { readonly isoCode: string; readonly name: string }
  readonly minAmount?: Amount
  readonly maxAmount?: Amount
  readonly depIrreducibleAmt?: Amount
  /** Absent for a deposit without an end. */
  readonly term?: OfferTerm
  readonly rate?: Amount
  /** Despite its name, about the rate: the customer then states it between `depRateFrom` and `depRateTo`. */
  readonly flexibleTerm?: boolean
  readonly depRateFrom?: Amount
  readonly depRateTo?: Amount
  readonly capitalization?: boolean
  readonly replenishment?: boolean
  readonly withdrawal?: boolean
  readonly autoprolongation?: boolean
  /** How often interest is paid. */
  readonly percentTerm?: { readonly code: string | number; readonly name: string }
  readonly conditions?: string
  readonly personalOffer?: boolean
  readonly htmlText?: string
  readonly startDate?: ServerDate
  readonly productType?: string
}

/** How the customer chooses a term: types the days, moves a slider, or picks an entry of the catalogue. */
export type PeriodStyle = 'input' | 'slider' | 'droplist'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly DEPOSIT_GROUPS: readonly DepositGroup[]
    readonly DEPOSIT_TYPES: readonly DepositType[]
    readonly DEPOSIT_TERMS: readonly DepositTerm[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly depositCalcInfo?: {
      /** The opening page uses the calculator to find the offer within a group. */
      readonly calcOn_off?: boolean
      readonly depositPeriodViewStyle?: PeriodStyle
      readonly sliderDelta?: number
      readonly depositProfitHint?: string
    }
  }
}

export const periodStyleOf = ({ depositCalcInfo }: Configs): PeriodStyle =>
  depositCalcInfo?.depositPeriodViewStyle ?? 'input'

export type DayRange = readonly [min: number, max: number]

/** Undefined for a term without days. */
export function daysOf({ flexibleTerm, minTermDays, maxTermDays, termdays }: OfferTerm = {}): DayRange | undefined {
  const min = flexibleTerm ? minTermDays : termdays
  const max = flexibleTerm ? maxTermDays : termdays
  return min && max ? [min, max] : undefined
}

/** The bank sends a missing bound as zero or leaves it out. */
export const nonZero = (amount: Amount | undefined) => (isZero(amount) ? undefined : amount)

export const lowerBoundOf = ({ name, depIrreducibleAmt, minAmount }: Omit<DepositType, 'entityType'>) =>
  name.selectionSum ? depIrreducibleAmt : minAmount

type Amounts = readonly (Amount | undefined)[]

const inOrder = (amounts: Amounts) => amounts.filter(amount => amount !== undefined).toSorted(compareAmounts)

/** Both ignore absent amounts. */
export const least = (amounts: Amounts) => inOrder(amounts)[0]
export const greatest = (amounts: Amounts) => inOrder(amounts).at(-1)
