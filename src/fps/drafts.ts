/*
 * Derives the DraftForms entries from the fpsDrafts object, so a page is added in one place.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const fpsDrafts = {
  PaymentFPSPage: {},
  PaymentMe2MePullCreditPage: {},
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof fpsDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
