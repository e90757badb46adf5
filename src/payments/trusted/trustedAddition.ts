import { localizeText } from '@/i18n/translate'
import { modalActions } from '@/platform/modal/modalSlice'
import type { NewTrustedRecipient } from '../trustedRecipientActions'
import { trustedRecipientConstants } from '../trustedRecipients'

/** What a page gives the window in which a recipient or a provider is made a trusted one. */
export interface TrustedAddition {
  /** A row without a value of its own shows the member of the request that its id names. */
  readonly fieldsInfo: readonly { readonly id: string; readonly label: string; readonly value?: string | undefined }[]
  readonly requestData: NewTrustedRecipient
  readonly params: { readonly onSuccess?: () => void }
}

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    readonly trustedAddition?: TrustedAddition
  }
}

export const openTrustedAddition = (trustedAddition: TrustedAddition) =>
  modalActions.setData({ product: 'trustedRecipientAdd', trustedAddition }, { classModifiers: 'short' })

/** The first rows of the window, which all kinds of transfers share. */
export function transferRows({ docTypeOperation }: NewTrustedRecipient): TrustedAddition['fieldsInfo'] {
  const title = trustedRecipientConstants.transferTitle[docTypeOperation]
  return [
    { id: 'docType', label: localizeText('trustedRecipientAdd/form/field/type'), value: title && localizeText(title) },
    { id: 'name', label: localizeText('trustedRecipientAdd/form/field/nameRecipient') },
    { id: 'number', label: localizeText('trustedRecipientAdd/form/field/number') },
    { id: 'inn', label: localizeText('trustedRecipientAdd/form/field/inn') },
    { id: 'bic', label: localizeText('trustedRecipientAdd/form/field/bic') },
  ]
}
