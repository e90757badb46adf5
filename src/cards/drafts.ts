/*
 * Declares the draft settings of the card forms and merges their type into the shared
 * `DraftForms`.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

/**
 * `satisfies` checks the entries but keeps the exact names of the forms, which a plain type
 * annotation would widen to any string.
 */
export const cardDrafts = {
  CardSetRestrictionPage: { keyEndsInStar: true },
  CardRejectPage: { keyEndsInStar: true },
  CardReissuePage: { keyEndsInStar: true },
  CardChangeAccountPage: { keyEndsInStar: true },
  CardBlockUnblockPage: { keyEndsInStar: true },
  CardChangePinPage: { keyEndsInStar: true },
  CardLimitsForm: { keyEndsInStar: true },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof cardDrafts

declare module '@/core/omni/sharedPaths' {
  // Extends the type of the record, so a form added above is known here without a second edit.
  interface DraftForms extends Own {}
}
