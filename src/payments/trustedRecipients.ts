import { command } from '@/core/store/slice'
import type { TextKey } from '@/i18n/dictionary'

const docType = {
  transferRubInternal: 'transferRubInternal',
  transferRubExternal: 'transferRubExternal',
  transferCurrInternal: 'transferCurrInternal',
  transferCurrExternal: 'transferCurrExternal',
  transferForeignCard: 'transferForeignCard',
  transferP2P: 'transferP2P',
  transferPhone: 'transferPhone',
  transferFPS: 'transferFPS',
  paymentService: 'paymentService',
} as const
type TrustedDocType = (typeof docType)[keyof typeof docType]

/** Whether the bank has confirmed that the customer trusts a recipient. */
const status = { WAITING: 'WAITING', CONFIRMED: 'CONFIRMED', UNKNOWN: 'UNKNOWN' } as const
export type TrustedRecipientStatus = (typeof status)[keyof typeof status]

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
  /** For which kind of payment a recipient is trusted. */
  docType,
  status,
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
