/*
 * Merges the draft forms of the subjects into one record and hands it, together with the charge
 * branches, to the synchronization. The handover happens only when `shareDrafts` is called, not at
 * import. The record is spread from top to bottom, so if two subjects used the same key, the later
 * one would silently win.
 */
import { accountDrafts } from '@/accounts/drafts'
import { brokerageDrafts } from '@/brokerage/drafts'
import { cardDrafts } from '@/cards/drafts'
import { type DraftForm, type DraftForms, setSharedPaths } from '@/core/omni/sharedPaths'
import { creditDrafts } from '@/credits/drafts'
import { depositDrafts } from '@/deposits/drafts'
import { fpsDrafts } from '@/fps/drafts'
import { messagingDrafts } from '@/messaging/drafts'
import { productPageDrafts } from '@/productPages/drafts'
import { profileDrafts } from '@/profile/drafts'
import { chargeBranches, serviceDrafts } from '@/services/drafts'
import { transferDrafts } from '@/transfers/drafts'

/** Every form whose draft the customer's devices share. A subject that is left out does not compile. */
const drafts: Readonly<Record<keyof DraftForms, DraftForm>> = {
  ...accountDrafts,
  ...brokerageDrafts,
  ...cardDrafts,
  ...creditDrafts,
  ...depositDrafts,
  ...fpsDrafts,
  ...messagingDrafts,
  ...productPageDrafts,
  ...profileDrafts,
  ...serviceDrafts,
  ...transferDrafts,
}

export const shareDrafts = () => setSharedPaths(drafts, chargeBranches)
