/*
 * Pairs form names with the parts of the starting deposit state that belong to their drafts, and
 * merges the same names into the shared `DraftForms` type.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'
import { depositsState } from './startingState'

export const depositDrafts = {
  DepositCalcForm: { parts: { 'deposits.depositCalc': depositsState.deposits.depositCalc } },
  DepositRequestPage: { parts: { 'deposits.depositRequest': depositsState.deposits.depositRequest } },
  DepositClosePage: {},
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof depositDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
