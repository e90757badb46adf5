/*
 * Describes how a payment form is kept as a draft: which further parts of the state belong to it,
 * and how its source is treated on the way out and back. The source is dropped when it is the main
 * product and filled in again on restoring.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'
import type { RootState } from '@/core/store/state'
import { isRecord } from '@/core/utils/paths'
import { getDescendantProp } from '@/core/utils/values'

type Item = Readonly<Record<string, unknown>>

/**
 * Returns a new record and leaves the given one unchanged.
 */
export const withoutFields =
  (...names: readonly string[]) =>
  (record: Item): Item =>
    Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)))

export const onRecord = (change: (record: Item) => Item) => (value: unknown) =>
  isRecord(value) ? change(value) : value

/**
 * A form without a record of values passes through as it is.
 */
export const onValues = (change: (values: Item) => Item) =>
  onRecord(form => (isRecord(form.values) ? { ...form, values: change(form.values) } : form))

/** Each device knows the main product anyway; only another choice is worth telling. */
export const mainProductOf = (state: RootState) => getDescendantProp('data.user.data.mainProduct.productId', state)

const withoutMainSource: DraftForm['sendFilter'] = (form, state) =>
  onValues(values => (values.from === mainProductOf(state) ? withoutFields('from')(values) : values))(form)

/**
 * The default stands before the spread, so a `from` in the draft wins over the main product.
 */
const withMainSource: DraftForm['restore'] = (form, state) =>
  onValues(values => ({ from: mainProductOf(state), ...values }))(form)

/** A payment with its schedule and its files. */
export const paymentDraft = (form: string, files?: string): DraftForm => ({
  parts: {
    [`periodicPayment.${form}`]: undefined,
    ...(files && { [`attachments.attachmentsMap.${files}`]: undefined }),
  },
  sendFilter: withoutMainSource,
  restore: withMainSource,
})
