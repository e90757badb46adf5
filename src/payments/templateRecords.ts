import type { EntityType } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Moment } from '@/i18n/dates/days'

/** A payment that the customer has saved to make it again. */
export interface TemplateRecord extends Partial<Omit<OperationDocument, 'entityType'>> {
  readonly id: string
  readonly name: string
  /** The provider, if the payment goes to one. */
  readonly serviceId?: string
  readonly entityType?: EntityType
  /** Shown among the customer's frequent payments. */
  readonly isFrequent?: boolean
  readonly currencyIsoCode?: string
  readonly createdDate?: Moment
  readonly keyWords?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly TEMPLATES: readonly TemplateRecord[]
  }
}
