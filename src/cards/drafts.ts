import type { DraftForm } from '@/core/omni/sharedPaths'

export const cardDrafts = {
  CardSetRestrictionPage: { isByProduct: true },
  CardRejectPage: { isByProduct: true },
  CardReissuePage: { isByProduct: true },
  CardChangeAccountPage: { isByProduct: true },
  CardBlockUnblockPage: { isByProduct: true },
  CardChangePinPage: { isByProduct: true },
  CardLimitsForm: { isByProduct: true },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof cardDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
