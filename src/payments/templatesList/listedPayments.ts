/*
 * Merges favourite services and templates into one array of tagged entries that a single list can
 * show.
 */
import { dateFromString } from '@/core/utils/dates'
import type { ServiceRecord } from '../providers/serviceRecords'
import type { TemplateRecord } from '../templateRecords'

/**
 * `kind` tells which record is held. `name` is repeated outside the record, so that both kinds can
 * be searched by the same property.
 */
export type ListedPayment =
  | { readonly kind: 'service'; readonly name: string; readonly record: ServiceRecord }
  | { readonly kind: 'template'; readonly name: string; readonly record: TemplateRecord }

/**
 * A template without a date counts as 0, the start of 1970, and so sorts behind the newer ones.
 */
const createdAt = ({ createdDate }: TemplateRecord) => (createdDate ? dateFromString(createdDate).valueOf() : 0)

/** The customer's favourite services, then the templates, the newest first. */
export const listedPayments = (
  services: readonly ServiceRecord[],
  templates: readonly TemplateRecord[],
): readonly ListedPayment[] => [
  ...services.map(record => ({ kind: 'service', name: record.name, record }) as const),
  ...templates
    .toSorted((one, other) => createdAt(other) - createdAt(one))
    .map(record => ({ kind: 'template', name: record.name, record }) as const),
]
