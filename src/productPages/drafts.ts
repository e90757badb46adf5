import type { DraftForm } from '@/core/omni/sharedPaths'

export const productPageDrafts = {
  BankServiceRequestForm: { isByProduct: true },
  LinkPhonePage: { isByProduct: true },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof productPageDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
