/*
 * Holds the choices of the history filters as pairs of an id and a text key, and measures the
 * chosen period in days. The names are keys rather than finished texts, so they still have to be
 * localized where they are shown. The length of a period is counted from its shifted start to the
 * present moment, so it must be worked out when needed and not stored.
 */
import { dateDiffInDays, dateShift } from '@/core/utils/dates'
import type { TextKey } from '@/i18n/dictionary'

interface FilterOption<Name> {
  readonly id: string
  readonly name: Name
}

export const historyStatusOptions: readonly FilterOption<TextKey>[] = [
  { id: 'inprogress', name: 'history/status/inProgress' },
  { id: 'declined', name: 'history/status/declined' },
  { id: 'waiting_for_user_accept', name: 'history/status/waitingForAccept' },
  { id: 'processed_hold', name: 'history/status/processed_hold' },
  { id: 'processed', name: 'history/status/processed' },
  { id: 'recalled', name: 'history/status/recalled' },
  { id: 'unknown', name: 'history/status/undefined' },
]

export const historyProductKinds: readonly FilterOption<TextKey>[] = [
  { id: 'DEPOSIT', name: 'common/deposit' },
  { id: 'CARD', name: 'common/card' },
  { id: 'CREDIT', name: 'common/credit' },
  { id: 'ACCOUNT', name: 'common/account' },
  { id: 'SCRATCH_CARD', name: 'common/sessionKeys' },
]

/**
 * `as const` keeps each id as a literal type, while `satisfies` still checks that every name is an
 * existing text key.
 */
export const historyPeriods = [
  { id: 'thisWeek', name: 'history/filter/oneWeek' },
  { id: 'thisMonth', name: 'history/filter/oneMonth' },
  { id: 'lastThreeMonth', name: 'history/filter/threeMonths' },
  { id: 'lastYear', name: 'history/filter/oneYear' },
] as const satisfies readonly FilterOption<TextKey>[]

export const operationDirectionOptions = [
  { id: 'plus', name: 'history/filter/operationType/plus' },
  { id: 'minus', name: 'history/filter/operationType/minus' },
] as const satisfies readonly FilterOption<TextKey>[]

/** The number of days in a period; some banks limit it. */
export const periodLengthInDays = (periodId: string): number => dateDiffInDays(dateShift(periodId), new Date())
