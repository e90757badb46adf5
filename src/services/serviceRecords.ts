import type { EntityType } from '@/core/data/entityTypes'

/** A provider whose bills can be paid. */
export interface ServiceRecord {
  readonly id: string
  readonly name: string
  readonly type?: string
  readonly entityType?: EntityType
  /** The customer wants it at hand. */
  readonly isFavorite?: boolean
  /** Payments to it need no code. */
  readonly isTrusted?: boolean
  readonly isTrustedConfirmed?: boolean
  /** Where its logo is: a path on the bank's server, or an address there. */
  readonly imgUrl?: string
  /** What customers look for it by. */
  readonly keyWords?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly SERVICES: readonly ServiceRecord[]
  }
}
