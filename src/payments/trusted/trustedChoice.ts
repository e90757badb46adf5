import { folded } from '@/core/utils/search/search'
import type { PaymentPageId } from '../paymentPages'
import type { TrustedRecipient } from '../trustedRecipients'

/** What a page gives the window in which a trusted recipient is picked. */
export interface TrustedChoice {
  readonly pageId: PaymentPageId
  readonly recipients: readonly TrustedRecipient[]
  readonly onSetTrustedRecipient?: ((recipient: TrustedRecipient) => void) | undefined
}

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    readonly trusted?: TrustedChoice
  }
}

/** Finds the recipients that contain at least one of the words. */
export function findTrusted(recipients: readonly TrustedRecipient[], searchText: string, onlyConfirmed: boolean) {
  const words = folded(searchText.trim()).split(/\s+/)
  return recipients.filter(({ name, number, inn, bic, confirmed }) => {
    const text = folded([name, number, inn, bic].join(' '))
    return (confirmed || !onlyConfirmed) && words.some(word => text.includes(word))
  })
}
