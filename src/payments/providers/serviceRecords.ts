import type { EntityType } from '@/core/data/entityTypes'
import type { Amount } from '@/core/money'
import type { DocumentOffer } from '@/documents/documentRecords'

/** A provider whose bills can be paid. */
export interface ServiceRecord {
  readonly id: string
  readonly name: string
  readonly type?: string
  readonly entityType?: EntityType
  readonly isFavorite?: boolean
  /** It is among the customer's trusted recipients. */
  readonly isTrusted?: boolean
  readonly isTrustedConfirmed?: boolean
  /** The logo: a path on the bank's server, or the full address of such a file. */
  readonly imgUrl?: string
  /** Words by which customers search for it. */
  readonly keyWords?: string
  readonly groupId?: readonly string[]
  readonly regions?: readonly string[]
  readonly recipient?: string
  readonly recipientINN?: string
  /** Markup. */
  readonly description?: string
  readonly minSum?: Amount
  readonly maxSum?: Amount
  readonly offer?: DocumentOffer
  /** The offer is accepted by default. */
  readonly offerSwitcher?: boolean
  /** The bank can pay it automatically. */
  readonly autoPayment?: boolean
  readonly autoMinAmount?: Amount
  readonly autoMaxAmount?: Amount
  readonly fixedAmount?: Amount | boolean
  /** Shown with the result of an application for an automatic payment. */
  readonly autoClientHint?: string
  /** Its form pays a city charge, and is sent without a tap as soon as the charge is named. */
  readonly isFSG?: boolean
  /** Its receipts have a code to scan. */
  readonly isQRCode?: boolean
  readonly canCreatePeriodicPayment?: boolean
}

/** A group of providers, or a region. */
export interface NamedRecord {
  readonly id: string
  readonly name: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly SERVICES: readonly ServiceRecord[]
    readonly SERVICE_GROUPS: readonly NamedRecord[]
    readonly SERVICE_REGIONS: readonly NamedRecord[]
  }
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly paymentInfo?: { readonly defaultImg?: string }
  }
  interface TarvikbankConfig {
    readonly paymentPhoneBook?: boolean
  }
}
