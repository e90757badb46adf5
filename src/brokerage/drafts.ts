/*
 * Registers the draft forms of brokerage by merging the keys of `brokerageDrafts` into the shared
 * `DraftForms` interface.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const brokerageDrafts = {
  BrokerageReplenishPage: {},
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof brokerageDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
