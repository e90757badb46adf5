/*
 * Turns lists from the server into several rows at once: requisites, arbitrary objects, filled
 * payment fields and attachments. Flat requisites and objects are mapped here directly, while
 * requisites with sections or a strategy go through a new `DynamicFieldsFormatter` for each call.
 * A missing list counts as an empty one. `objectListAsItem` builds the same rows as `objectList`
 * and then folds them into the lines of a single row.
 */
import type { ReactNode } from 'react'
import type { DynamicFieldDescriptor, RequisiteGroup } from '@/forms/requisites/descriptors'
import { serverDate } from '@/i18n/dates/format'
import { localize, type TextLike } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { currencyCodes } from '@/i18n/money/currencyList'
import type { FilledField, OperationDocument } from '../operationRecords'
import type { HistoryItem } from '../rows'
import { attachmentItems, attachmentsByPage } from './attachmentItems'
import { DynamicFieldsFormatter, type DynamicFieldsStrategy, formatByKind } from './DynamicFieldsFormatter'
import { lineList } from './makeRow'

interface RequisiteOptions {
  readonly title?: TextLike
  readonly currencyIso?: string | undefined
}

/** Rows of requisites that are in no group, in the server's order. */
export function apiFormatFieldRows(
  requisites: readonly DynamicFieldDescriptor[] | null | undefined,
  { title, currencyIso }: RequisiteOptions = {},
): readonly HistoryItem[] {
  // Only undefined and the empty string count as unfilled, so 0, false and null go on to
  // `formatByKind`.
  const rows = (requisites ?? [])
    .filter(({ value }) => value !== undefined && value !== '')
    .map(({ name, reqType, value }) => ({ name, value: formatByKind(reqType, value, currencyIso), check: true }))
  // The heading is added only above at least one row, so a title never stands alone. It has no
  // value, hence `forceDisplay`.
  if (!title || !rows.length) return rows
  return [{ name: localize.textPropsPrepare(title), check: true, forceDisplay: true }, ...rows]
}

interface ObjectList<Entry> {
  readonly list?: readonly Entry[] | null | undefined
  /** The fields of an entry that hold the label and the value of its row. */
  readonly nameKey: keyof Entry
  readonly valueKey: keyof Entry
  readonly currencyKey?: keyof Entry
  readonly defaultCurrency?: string | undefined
  readonly isMoney?: boolean
  /** An entry without a sum under `valueKey` shows its field `noMoneyValueKey`. */
  readonly isMoneyByValueKey?: boolean
  readonly noMoneyValueKey?: keyof Entry
}

/**
 * Lets through only what can be printed as it is. Objects, booleans and null become undefined; 0
 * and the empty string are kept.
 */
const plain = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? value : undefined)

/**
 * Gives one row for each entry, in the list's order, and doesn't drop entries with an empty value.
 */
export function objectListRows<Entry extends object>(spec: ObjectList<Entry>): readonly HistoryItem[] {
  const { list, nameKey, valueKey, currencyKey, defaultCurrency, isMoney = true, isMoneyByValueKey } = spec
  // Without a separate field, an entry that isn't a sum shows the raw content of `valueKey`.
  const { noMoneyValueKey = valueKey } = spec
  return (list ?? []).map(entry => {
    const amount = plain(entry[valueKey])
    // With `isMoneyByValueKey` each entry decides for itself and `isMoney` is ignored. The
    // comparison with undefined matters: 0 must be formatted as a sum.
    const isSum = isMoneyByValueKey ? amount !== undefined : isMoney
    // The entry's own currency wins. A missing or empty one becomes an empty string here, which is
    // falsy and so gives way to the default.
    const currencyIso = (currencyKey && String(entry[currencyKey] ?? '')) || defaultCurrency
    const value = isSum ? getFormattedAmount(amount, { currencyIso }) : plain(entry[noMoneyValueKey])
    return { name: plain(entry[nameKey]), value, check: true }
  })
}

interface TitledList<Entry> extends ObjectList<Entry> {
  readonly listTitle?: TextLike
  /**
   * Called once while the row is built; its result becomes `check`. Without it `check` is true,
   * even for an empty list.
   */
  readonly checking?: () => unknown
}

const labelled = (label: ReactNode, value: ReactNode) => (
  <>
    {label}: {value}
  </>
)

/**
 * Dates and sums are formatted from the raw `value`, other types show the server's `valueLabel`. A
 * label such as "день 10", a tab and "ночь 20" becomes two lines.
 */
function filledValue({ type, value, valueLabel }: FilledField): ReactNode {
  if (type === 'date') return serverDate(value)
  if (type === 'money') return getFormattedAmount(value, { currencyIso: currencyCodes.currISOCodeLegacy })
  return valueLabel?.includes('\t') ? lineList(valueLabel.split('\t')) : valueLabel
}

/** Rows for the filled fields of a service payment. */
export const filledFieldItems = ({ filledFields, fieldValues }: Partial<OperationDocument>): readonly HistoryItem[] =>
  (filledFields ?? fieldValues ?? [])
    .filter(({ valueLabel }) => valueLabel)
    .map(field => ({ name: field.name, value: filledValue(field), check: true }))

/** Builders of several rows at once. */
export const listRows = {
  attachments: attachmentItems,
  attachmentsByPage,
  apiFormatFields: apiFormatFieldRows,

  // The title is localized here and handed to the formatter, which also receives the currency and
  // the optional strategy.
  apiDynamicFields: (
    fields: readonly DynamicFieldDescriptor[] | null | undefined,
    { title, currencyIso }: RequisiteOptions = {},
    strategy?: DynamicFieldsStrategy,
  ): readonly HistoryItem[] =>
    new DynamicFieldsFormatter(strategy, { currencyIso }).getDynamicFields(fields, {
      title: localize.textPropsPrepare(title),
    }),

  apiDynamicFieldGroups: (
    groups: readonly RequisiteGroup[] | null | undefined,
    { currencyIso }: RequisiteOptions = {},
    strategy?: DynamicFieldsStrategy,
  ): readonly HistoryItem[] => new DynamicFieldsFormatter(strategy, { currencyIso }).apiDynamicFieldGroups(groups),

  objectList: objectListRows,

  // The keys of the list are passed on unchanged, so sums and currencies follow the same rules as
  // in `objectList`; each label and value then form one line.
  objectListAsItem<Entry extends object>({ listTitle, checking, ...spec }: TitledList<Entry>): HistoryItem {
    const lines = objectListRows(spec).map(({ name, value }) => labelled(name, value))
    return {
      name: localize.textPropsPrepare(listTitle ?? false),
      value: lineList(lines),
      check: checking ? checking() : true,
    }
  },
}
