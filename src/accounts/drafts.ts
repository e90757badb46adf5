/*
 * Lists the draft settings of the account request and closing forms, and merges their keys into
 * `DraftForms`.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const accountDrafts = {
  AccountRequestPage: { parts: { 'accounts.accountRequest.currencyIso': undefined } },
  AccountClosePage: {},
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof accountDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
