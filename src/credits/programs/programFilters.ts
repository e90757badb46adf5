/*
 * Narrows credit programs to what the customer asks for and works out what can still be chosen.
 * `passes` tests a single condition, `filterPrograms` keeps a program if one of its conditions
 * passes, and `programSettings` uses both to collect options and ranges.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { creditPaymentTypes } from '@/core/serverValues'
import { createSelector } from '@/core/store/createSelector'
import type { CreditCondition, CreditProgram } from './creditPrograms'
import {
  getConditionsFromProgram,
  getCreditTypesFromPrograms,
  getCurrenciesFromConditions,
  getPaymentTypesFromConditions,
  getRange,
} from './creditPrograms'

/** What the customer is looking for. Values that are empty or zero don't filter. */
export interface ProgramFilter {
  readonly creditType?: string | null | undefined
  readonly currency?: string | null | undefined
  readonly amount?: number | undefined
  readonly term?: number | undefined
  readonly paymentType?: string | null | undefined
}

/**
 * Without the flexible flag the value must be in the fixed list, and a condition without that list
 * rejects it. `Number` is needed because `includes` is strict: a listed "12" would not match 12.
 * In a range a missing bound is replaced by the value itself, so with a minimum of 50 and no
 * maximum, 400 passes.
 */
function admits(condition: CreditCondition, quantity: 'Amount' | 'Term', value: number | undefined): boolean {
  if (!value) return true
  if (!condition[`flexible${quantity}`]) return condition[`fix${quantity}s`]?.map(Number).includes(value) === true
  return value >= (condition[`min${quantity}`] ?? value) && value <= (condition[`max${quantity}`] ?? value)
}

export const passes = (condition: CreditCondition, { currency, amount, term, paymentType }: ProgramFilter): boolean =>
  (!currency || condition.currency?.code === currency) &&
  admits(condition, 'Amount', amount) &&
  admits(condition, 'Term', term) &&
  (paymentType !== creditPaymentTypes.ANNUITE || condition.isAnnuity === true) &&
  (paymentType !== creditPaymentTypes.DIFFERENTIATED || condition.isDifferentiated === true)

/**
 * One condition has to meet the whole filter: a program with 810 up to 100 and 840 up to 500
 * doesn't match 400 in 810. A program without conditions fails even an empty filter.
 */
export const filterPrograms = (programs: readonly CreditProgram[], filter: ProgramFilter) =>
  programs.filter(
    program =>
      (!filter.creditType || program.creditType?.id === filter.creditType) &&
      getConditionsFromProgram([program]).some(condition => passes(condition, filter)),
  )

export const availableForCreditCalcPrograms = createSelector([selectData(dataIds.CREDIT_PROGRAMS)], programs =>
  programs.filter(({ conditions }) => conditions?.some(({ displayInLoanCalculator }) => displayInLoanCalculator)),
)

/** What can be chosen in the given programs, for this kind of credit and this currency. */
export function programSettings(programs: readonly CreditProgram[], { creditType, currency }: ProgramFilter) {
  // Not narrowed by currency yet, so that the currency list keeps the alternatives to the chosen
  // one. Payment types and ranges use the narrower list below.
  const ofType = getConditionsFromProgram(filterPrograms(programs, { creditType }))
  const conditions = ofType.filter(condition => passes(condition, { currency }))
  return {
    creditTypes: getCreditTypesFromPrograms(programs),
    currencies: getCurrenciesFromConditions(ofType.filter(({ displayInLoanCalculator }) => displayInLoanCalculator)),
    paymentTypes: getPaymentTypesFromConditions(conditions),
    amountRange: getRange('Amount', conditions),
    termRange: getRange('Term', conditions),
    rateRange: getRange('Rate', conditions),
  }
}
