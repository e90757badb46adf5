import type { Amount } from '@/core/money'
import { creditPaymentTypes } from '@/core/serverValues'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import type { RequisiteGroup } from '@/forms/requisites/descriptors'

export interface ConditionCurrency {
  /** The numeric code, as forms hold it. */
  readonly code: string
  readonly isoCode: string
}

/** What a program lends in one currency. Amount, term and rate are each a range or a few fixed values. */
export interface CreditCondition {
  readonly currency?: ConditionCurrency
  readonly isoCode?: string
  readonly flexibleAmount?: boolean
  readonly minAmount?: number
  readonly maxAmount?: number
  readonly fixAmounts?: readonly number[]
  readonly fixAmount?: number
  readonly amount?: number
  /** These terms are in months. */
  readonly flexibleTerm?: boolean
  readonly minTerm?: number
  readonly maxTerm?: number
  /** If present, the term of a request is checked by these instead. */
  readonly durationFrom?: number
  readonly durationTo?: number
  readonly fixTerms?: readonly number[]
  readonly fixTerm?: number
  readonly term?: number
  readonly flexibleRate?: boolean
  readonly rate?: number
  readonly minRate?: number
  readonly maxRate?: number
  readonly fixRate?: number
  readonly fixRates?: readonly number[]
  /** The range of the full cost, and markup that explains it. */
  readonly rateDescription?: string
  readonly rateDescriptionHtml?: string
  readonly isAnnuity?: boolean
  readonly isDifferentiated?: boolean
  readonly displayInLoanCalculator?: boolean
}

export interface CreditProgram {
  readonly id: string
  readonly name: string
  readonly description?: string
  /** Shown on the last step of a request. */
  readonly note?: string
  readonly conditionUrl?: string
  /** "potreb" is a consumer credit. */
  readonly extId?: string
  readonly creditType?: { readonly id: string; readonly name: string }
  readonly conditions?: readonly CreditCondition[]
  /** The conditions of a credit card. */
  readonly terms?: readonly CreditCondition[]
  readonly requisiteGroups?: readonly RequisiteGroup[]
  /** The customer can change the amount and the term only if they are flexible. */
  readonly amount?: number
  readonly flexibleAmount?: boolean
  readonly duration?: number
  readonly flexibleTerm?: boolean
}

type Programs = readonly CreditProgram[]
type Conditions = readonly CreditCondition[]

export interface ConditionRange {
  readonly min?: number
  readonly max?: number
}

export const getConditionsFromProgram = (programs: Programs): Conditions => [
  ...programs.flatMap(({ conditions = [] }) => conditions),
  ...programs.flatMap(({ terms = [] }) => terms),
]

export const conditionIn = (conditions: Conditions | undefined, code: string | null | undefined) =>
  conditions?.find(({ currency }) => currency !== undefined && currency.code === code)

export const getCurrenciesFromConditions = (conditions: Conditions): readonly ConditionCurrency[] =>
  getUniqueValuesFromArray(
    conditions.flatMap(({ currency }) => currency ?? []),
    'code',
  )

export const getCreditTypesFromPrograms = (programs: Programs) =>
  getUniqueValuesFromArray(
    programs.flatMap(({ creditType }) => creditType ?? []),
    'id',
  )

export const getPaymentTypesFromConditions = (conditions: Conditions): readonly string[] => [
  ...(conditions.some(({ isAnnuity }) => isAnnuity) ? [creditPaymentTypes.ANNUITE] : []),
  ...(conditions.some(({ isDifferentiated }) => isDifferentiated) ? [creditPaymentTypes.DIFFERENTIATED] : []),
]

/** The rate with which calculations and requests start. */
export const lowestRate = ({ flexibleRate, minRate, rate }: CreditCondition) => (flexibleRate ? minRate : rate)

const plainNames = { Amount: 'amount', Term: 'term', Rate: 'rate' } as const

/** The range from the smallest to the largest value in all conditions. */
export function getRange(quantity: keyof typeof plainNames, conditions: Conditions): ConditionRange {
  const ends = conditions.map(condition => {
    const fixed = [condition[`fix${quantity}s`] ?? [], condition[`fix${quantity}`] || []].flat()
    if (fixed.length > 0) return { lower: fixed, upper: fixed }
    const min = condition[`min${quantity}`]
    const max = condition[`max${quantity}`]
    const plain = condition[plainNames[quantity]]
    // Without a maximum the plain value is the largest.
    return max === undefined ? { lower: [min, plain], upper: [plain] } : { lower: [min], upper: [max] }
  })
  const given = (end: 'lower' | 'upper') => ends.flatMap(one => one[end]).filter(value => value !== undefined)
  const lower = given('lower')
  const upper = given('upper')
  return {
    ...(lower.length > 0 && { min: Math.min(...lower) }),
    ...(upper.length > 0 && { max: Math.max(...upper) }),
  }
}

/** Moves an amount or a term into the range. A bound of zero counts as absent. */
export function clampToRange<Value extends Amount | null | undefined>(
  value: Value,
  { min, max }: ConditionRange = {},
): Value | number {
  if (!min && !max) return value
  let clamped = Number(value ?? Number.NaN)
  if (min) clamped = Number.isNaN(clamped) ? min : Math.max(clamped, min)
  if (max) clamped = Number.isNaN(clamped) ? max : Math.min(clamped, max)
  return clamped
}
