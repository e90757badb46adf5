import { trustedDocTypes, trustStatuses } from '@/core/serverValues'
import { command } from '@/core/store/slice'
import type { TextKey } from '@/i18n/dictionary'

type TrustedDocType = (typeof trustedDocTypes)[keyof typeof trustedDocTypes]

export type TrustedRecipientStatus = (typeof trustStatuses)[keyof typeof trustStatuses]

const transferTitle: Readonly<Partial<Record<TrustedDocType, TextKey>>> = {
  transferRubInternal: 'trustedRecipientAdd/docType/transferRubInternal',
  transferRubExternal: 'trustedRecipientAdd/docType/transferRubExternal',
  transferCurrInternal: 'trustedRecipientAdd/docType/transferCurrInternal',
  transferCurrExternal: 'trustedRecipientAdd/docType/transferCurrExternal',
  transferForeignCard: 'trustedRecipientAdd/docType/transferForeignCard',
  transferP2P: 'trustedRecipientAdd/docType/transferP2P',
  transferPhone: 'trustedRecipientAdd/docType/transferPhone',
}

export const trustedRecipientConstants = {
  docType: trustedDocTypes,
  status: trustStatuses,
  transferTitle,
} as const

/** Gives the bank's answer about a recipient to the page for that kind of payment. */
export const setTrustedStatus = command<{
  readonly docType: TrustedDocType
  readonly status: TrustedRecipientStatus | undefined
}>('TRUSTED_RECIPIENT.SET_TRUSTED_STATUS')

/** A recipient whom the customer has told the bank to trust. */
export interface TrustedRecipient {
  readonly id: string
  readonly docTypeOperation?: TrustedDocType
  readonly name?: string
  /** The number of the account, the card or the phone. */
  readonly number?: string
  /** A card's number as only the bank can read it. */
  readonly numberEncrypted?: string
  readonly inn?: string
  readonly bic?: string
  readonly confirmed?: boolean
  readonly serviceId?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly TRUSTED_RECIPIENTS: readonly TrustedRecipient[]
  }
}
