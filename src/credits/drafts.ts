/*
 * Registers the credit forms that have drafts and merges their names into the shared `DraftForms`
 * type, so both stay in step.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const creditDrafts = {
  CreditCalcForm: {},
  CreditRepaymentForm: { keyEndsInStar: true },
  OpenNewCreditRequestPage: { parts: { 'attachments.attachmentsMap.OpenNewCreditRequestPage': undefined } },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof creditDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
