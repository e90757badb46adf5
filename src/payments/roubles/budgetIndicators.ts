/*
 * Finds the kind of budget payment that given requisites belong to, by testing them against the
 * masks of the stored indicators. The matches build on each other: the account alone, then with
 * fields 101 and 104, then with the BIC. findRequisitesIndicator works on a list that the caller
 * passes, while the two checks at the end read it from the state.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getRegExp } from '@/core/utils/search/search'
import { unmaskAccountNumber } from '@/i18n/masks/products'

/** Patterns that the requisites of one kind of the budget's income match. */
export interface BudgetField {
  /**
   * Tested against the account number after its input mask has been removed.
   */
  readonly accountMask?: string
  /** The mask of the BIC. */
  readonly field14Mask?: string
  /**
   * This mask and the one for field 104 must both be present and fit, except where the account
   * alone is compared.
   */
  readonly field101Mask?: string
  readonly field104Mask?: string
  readonly canPayForAnotherPerson?: boolean
}

export interface BudgetIndicator {
  readonly id?: string
  /** If there is one, the customer can choose this kind of payment. */
  readonly tag?: string
  readonly adminName?: string
  readonly budgetFields?: readonly BudgetField[]
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BUDGET_INDICATORS: readonly BudgetIndicator[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly budgetTransfer?: {
      /** A transfer to an account of the budget leads to the budget's form. */
      readonly useAutodetectBudgetPay?: boolean
      /** The fields 105 to 109 show once those before them are right. */
      readonly usePhasedFillBudget?: boolean
      readonly field104ForUnifiedTaxPay?: readonly string[]
      readonly field101ForUnifiedTaxPay?: readonly string[]
      readonly needCheckClientInn?: boolean
      readonly textIfPayForAnotherPerson?: string
    }
  }
}

type Requisites = { readonly [Name in 'toAccount' | 'toBic' | 'field101' | 'field104']?: string | undefined }
type Match = (field: BudgetField, requisites: Requisites) => boolean
type Indicators = readonly BudgetIndicator[]

/**
 * A missing mask or a missing value counts as no match, so incomplete requisites don't fit by
 * accident.
 */
const fits = (mask: string | undefined, value: string | undefined) =>
  Boolean(mask && value && getRegExp(mask)?.test(value))

const matchAccount: Match = ({ accountMask }, { toAccount }) => fits(accountMask, unmaskAccountNumber(toAccount))
const matchWithoutBic: Match = (field, requisites) =>
  matchAccount(field, requisites) &&
  fits(field.field101Mask, requisites.field101) &&
  fits(field.field104Mask, requisites.field104)
const matchWithBic: Match = (field, requisites) =>
  matchWithoutBic(field, requisites) && fits(field.field14Mask, requisites.toBic)

/**
 * Keeps whole indicators with at least one field that passes. Those without fields drop out.
 */
const having = (indicators: Indicators, test: (field: BudgetField) => unknown) =>
  indicators.filter(({ budgetFields }) => budgetFields?.some(test))

/** If several indicators match, the one that names an exact BIC is taken. */
function findBudgetIndicator(indicators: Indicators, match: Match, requisites: Requisites) {
  const found = having(indicators, field => match(field, requisites))
  if (found.length === 1) return found[0]
  // Say two indicators match the BIC 012345678, one with the mask 012345678 and one with 01.*.
  // Only the first mask is all digits, so its indicator is returned. With no such mask, or with
  // several, the result is undefined.
  const exact = requisites.toBic ? having(found, ({ field14Mask = '' }) => /^\d+$/.test(field14Mask)) : []
  return exact.length === 1 ? exact[0] : undefined
}

/**
 * The second search runs when the first finds no single indicator. It takes only indicators that
 * have a field without a BIC mask, and leaves the BIC out of the comparison.
 */
export const findRequisitesIndicator = (indicators: Indicators, requisites: Requisites): BudgetIndicator | undefined =>
  findBudgetIndicator(indicators, matchWithBic, requisites) ??
  findBudgetIndicator(
    having(indicators, ({ field14Mask }) => !field14Mask),
    matchWithoutBic,
    requisites,
  )

const selectIndicators = selectData(dataIds.BUDGET_INDICATORS)

export function canPayForOtherPerson(requisites: Requisites, state: RootState): boolean {
  // The BIC plays no part here. The permission is then looked for among all fields of the
  // indicators found.
  const found = having(selectIndicators(state), field => matchWithoutBic(field, requisites))
  return having(found, field => field.canPayForAnotherPerson).length > 0
}

/**
 * False whenever the setting is off or absent, whatever the account. Otherwise one fitting account
 * mask is enough, and fields 101 and 104 aren't looked at.
 */
export const isBudgetAccount = (toAccount: string | undefined, state: RootState): boolean =>
  Boolean(selectData(dataIds.CONFIGS)(state).budgetTransfer?.useAutodetectBudgetPay) &&
  having(selectIndicators(state), field => matchAccount(field, { toAccount })).length > 0
