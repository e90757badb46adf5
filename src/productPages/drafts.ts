/*
 * Adds two forms to the shared `DraftForms` interface by merging, with their types taken from the
 * value below.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const productPageDrafts = {
  BankServiceRequestForm: { keyEndsInStar: true },
  LinkPhonePage: { keyEndsInStar: true },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof productPageDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
