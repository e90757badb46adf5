/*
 * Describes the draft of the letter form and adds it to the shared `DraftForms` type by
 * declaration merging.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'

export const messagingDrafts = {
  WriteMailModalForm: { parts: { 'attachments.attachmentsMap.writeMail': undefined } },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof messagingDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
