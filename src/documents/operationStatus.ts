/*
 * Turns the status of an operation into the text and the style mark that stand for it, and tells
 * whether its money moved. One table pairs each status with both; it is split once, on load, into
 * a text lookup and a class map that the exported functions read. Statuses of the Faster Payments
 * System have a text table of their own but share the same fallbacks.
 */
import type { Configs } from '@/core/data/configs'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import type { DocumentStatus, OperationDocument } from './operationRecords'

type StatusClass = 'active' | 'forbidden' | 'inactive' | 'recalled' | 'recall-inquiry' | 'unknown'

/**
 * The keys are the status values, so `EXPIRED` stands here and not `expired`. The `Record` type
 * makes the compiler demand an entry for every member of `DocumentStatus`.
 */
const statuses: Readonly<Record<DocumentStatus, readonly [text: TextKey, mark?: StatusClass]>> = {
  canceled: ['history/status/declined', 'inactive'],
  commited: ['history/status/processed', 'active'],
  waiting_for_user_accept: ['history/status/waitingForAccept', 'forbidden'],
  wait_for_confirm_contract: ['history/status/waitingSigningContract', 'forbidden'],
  dealing: ['history/status/inProgress', 'forbidden'],
  declined: ['history/status/declined', 'inactive'],
  declinedByClient: ['history/status/declinedByClient', 'inactive'],
  inprogress: ['history/status/inProgress', 'forbidden'],
  planned: ['history/status/planned', 'forbidden'],
  processed: ['history/status/processed', 'active'],
  processed_hold: ['history/status/processed_hold', 'active'],
  recalled: ['history/status/recalled', 'recalled'],
  recallInquiry: ['history/status/recallInquiry', 'recall-inquiry'],
  returned: ['history/status/recalled', 'active'],
  stopped_as_fraud: ['history/status/stoppedAsFraud', 'inactive'],
  need_confirm_fa: ['history/status/needConfirmFA'],
  accepted: ['history/status/accepted', 'forbidden'],
  unknown: ['history/status/undefined', 'unknown'],
  ACCEPT: ['history/status/accept', 'active'],
  DECLINE: ['history/status/decline', 'inactive'],
  ON_PROCESSING: ['history/status/on_processing', 'forbidden'],
  ISSUED: ['history/status/issued', 'active'],
  EXPIRED: ['history/status/expired', 'inactive'],
}

const statusText = localizeText.alias(
  Object.fromEntries(Object.entries(statuses).map(([status, [text]]) => [status, text])),
)
/**
 * `need_confirm_fa` has no mark and is stored as undefined, so `??` passes over it just as it does
 * over a missing key.
 */
const statusClasses = new Map<string | undefined, StatusClass | undefined>(
  Object.entries(statuses).map(([status, [, mark]]) => [status, mark]),
)

const statusTextFps = localizeText.alias({
  implemented: 'history/statusFps/implemented',
  declined: 'history/statusFps/declined',
  accepted: 'history/statusFps/accepted',
  recall: 'history/statusFps/recall',
  unknown: 'history/statusFps/undefined',
})

/** The bank may name the unknown status itself. A status that the client doesn't know is shown as it is. */
const named = (textOf: (status: string) => string) => (status: string | undefined, configs?: Configs) => {
  if (!status) return ''
  const unknownName = status === 'unknown' ? configs?.operationsHistoryInfo?.unknownStatusName : undefined
  // With `||` an empty configured name or text is passed over too, not only a missing one.
  return unknownName || textOf(status) || status
}

export const getOperationStatusName = named(statusText)
export const getOperationFpsStatusName = named(statusTextFps)

/**
 * Reads the general table; a caller that needs the other wording has to call
 * `getOperationFpsStatusName`.
 */
export const getOperationStatus = ({ status }: Partial<OperationDocument>, configs?: Configs): string =>
  getOperationStatusName(status, configs)

/**
 * `satisfies` rejects a misspelt status, while the wider element type lets `has` take undefined,
 * which gives false.
 */
const withoutMoney = new Set<string | undefined>([
  'canceled',
  'declined',
  'declinedByClient',
  'recalled',
  'returned',
  'stopped_as_fraud',
  'DECLINE',
] satisfies readonly DocumentStatus[])

/** Whether the operation was refused or recalled, so that its sum neither came in nor went out. */
export const hasMovedNothing = ({ status }: { readonly status?: string | undefined }) => withoutMoney.has(status)

/** The modifier of a status mark. */
export const getOperationStatusClassName = (iconTag?: string, status?: string): StatusClass =>
  statusClasses.get(status) ?? statusClasses.get(iconTag) ?? 'inactive'

/**
 * The status wins over the tag: `processed` with the tag `declined` gives "active".
 * `need_confirm_fa` with the tag `planned` gives "forbidden", and without a known tag "inactive".
 */
export const getOperationStatusClass = ({ iconTag, status }: Partial<OperationDocument>): StatusClass =>
  getOperationStatusClassName(iconTag, status)
