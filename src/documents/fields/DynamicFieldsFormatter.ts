/*
 * Turns requisites that the server describes into one flat list of rows. Groups are sorted and
 * passed to `getDynamicFields`, which collects the rows of each requisite from `#rowsOf` and puts
 * a heading above them. `#rowsOf` calls `getDynamicFields` again for whatever depends on the
 * requisite, one level deeper, so nested input still ends as a single list. The attachment
 * strategy and the data come with the constructor and are only read afterwards, so calls don't
 * affect one another.
 */
import type { ReactNode } from 'react'
import { isEmpty } from '@/core/utils/values'
import type { AttachedFile } from '@/forms/attachments/attachedFile'
import type { DynamicFieldDescriptor, RequisiteGroup, RequisiteValue } from '@/forms/requisites/descriptors'
import { serverDate } from '@/i18n/dates/format'
import { localize } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import type { DocumentFields } from '../documentRecords'
import type { HistoryItem } from '../rows'
import { type AttachmentOptions, attachmentItems } from './attachmentItems'

export interface DynamicFieldsStrategy {
  /** Makes the rows of a requisite's files. */
  readonly attachment?: (
    files: readonly AttachedFile[],
    options: AttachmentOptions,
    entity: DocumentFields | undefined,
  ) => readonly HistoryItem[]
}

export interface DynamicFieldsData {
  /** The currency of sums. */
  readonly currencyIso?: string | undefined
  /** The document that the requisites belong to. */
  readonly entity?: DocumentFields | undefined
}

interface Section {
  readonly title?: ReactNode
  readonly extId?: string | undefined
  readonly level?: number
}

/**
 * An entry without `order` counts as 0. `toSorted` copies and is stable, so the input stays
 * untouched and equal entries keep the server's sequence.
 */
const byOrder = <Entry extends { readonly order?: number }>(entries: readonly Entry[] | null | undefined) =>
  (entries ?? []).toSorted((one, other) => (one.order ?? 0) - (other.order ?? 0))

/** Formats a value by the kind that the server gives with it. */
export function formatByKind(kind: string | undefined, value: RequisiteValue, currencyIso?: string): ReactNode {
  // The text 'false' is truthy, so it needs its own test to become a "no".
  if (kind === 'boolean') return localize(value && value !== 'false' ? 'common/yes' : 'common/no')
  if (typeof value !== 'string' && typeof value !== 'number') return value
  if (kind === 'date') return serverDate(value)
  return kind === 'money' ? getFormattedAmount(value, { currencyIso }) : value
}

/** Makes the rows of requisites that the server describes: in groups, with files and dependent requisites. */
export class DynamicFieldsFormatter {
  readonly #attachment: NonNullable<DynamicFieldsStrategy['attachment']>
  readonly #data: DynamicFieldsData

  constructor({ attachment = attachmentItems }: DynamicFieldsStrategy = {}, data: DynamicFieldsData = {}) {
    this.#attachment = attachment
    this.#data = data
  }

  formatDynamicFieldValue({ type, value }: DynamicFieldDescriptor): ReactNode {
    return formatByKind(type, value, this.#data.currencyIso)
  }

  apiDynamicFieldGroups(groups: readonly RequisiteGroup[] | null | undefined): readonly HistoryItem[] {
    return byOrder(groups).flatMap(({ name, extId, requisites }) =>
      this.getDynamicFields(requisites, { title: name, extId }),
    )
  }

  getDynamicFields(
    requisites: readonly DynamicFieldDescriptor[] | null | undefined,
    { title, extId, level = 0 }: Section = {},
  ): readonly HistoryItem[] {
    const rows = byOrder(requisites).flatMap(requisite => this.#rowsOf(requisite, level))
    // A section without rows loses its title too, so no heading stands over nothing.
    if (!title || !rows.length) return rows
    return [{ name: title, value: level ? '%SUBHEADER%' : '%HEADER%', check: true, extId }, ...rows]
  }

  #rowsOf(requisite: DynamicFieldDescriptor, level: number): readonly HistoryItem[] {
    const { name, value, extId, attachInfo, dependencyReqs, dependencyReqGroups } = requisite
    const files = attachInfo ? this.#attachment(attachInfo, {}, this.#data.entity) : []
    // `false` is an answer and gets its row whatever `isEmpty` says of it.
    const isShown = value === false || !isEmpty(value)
    const own = isShown ? [{ extId, name, value: this.formatDynamicFieldValue(requisite), check: true }] : []
    const dependent = (dependencyReqs ?? []).map(entry => entry.requisite)
    const groups = byOrder(dependencyReqGroups).flatMap(({ reqGroup }) =>
      reqGroup ? this.getDynamicFields(reqGroup.requisites, { title: reqGroup.name, level: level + 1 }) : [],
    )
    // Files come first, then the requisite's own row, then its dependents. Dependents stay even
    // when the requisite itself has no value. Untitled ones add no heading, and a group at level 1
    // or deeper gets '%SUBHEADER%'.
    return [...files, ...own, ...this.getDynamicFields(dependent, { level: level + 1 }), ...groups]
  }
}
