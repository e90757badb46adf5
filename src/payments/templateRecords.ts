import type { EntityType } from '@/core/data/entityTypes'
import type { OperationDocument } from '@/documents/operationRecords'

/** A payment that the customer has kept to make it again. */
export interface TemplateRecord extends Partial<Omit<OperationDocument, 'entityType'>> {
  readonly id: string
  readonly name: string
  /** Of a payment to a provider. */
  readonly serviceId?: string
  readonly entityType?: EntityType
  /** The customer wants it at hand. */
  readonly isFrequent?: boolean
  readonly currencyIsoCode?: string
  readonly createdDate?: string
  readonly keyWords?: string
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly TEMPLATES: readonly TemplateRecord[]
  }
}
