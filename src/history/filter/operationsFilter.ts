import type { Configs } from '@/core/data/configs'
import { dateDiffInDays, dateFromString, dateShift, dateToString } from '@/core/utils/dates'
import { isEqual } from '@/core/utils/values'
import { historyPeriods, periodLengthInDays } from '@/documents/historyFilters'
import type { FormErrors } from '@/forms/state/formSlice'
import { fieldDay, todayDay } from '@/i18n/dates/days'
import { strEnd } from '@/i18n/plural'

export const directions = ['plus', 'minus'] as const
export type Direction = (typeof directions)[number]

const betweenOwnProducts = ['ACCOUNT', 'CREDITPAYMENT', 'EARLYPAYMENT']

/** Own transfers and payments for credits, which have no direction while no product is chosen. */
export const staysWithCustomer = (type: string): boolean => betweenOwnProducts.includes(type)

/** The values of the history's filter. An empty value filters nothing out. */
export interface OperationsFilterValues {
  /** Days as fields keep them, "2026-12-31 00:00:00". */
  readonly dateStart: string | null
  readonly dateEnd: string | null
  readonly operationType: readonly Direction[]
  /** Ids of the customer's products. */
  readonly product: readonly string[]
  /** One choice may stand for several states: "processed,unknown". */
  readonly status: readonly string[]
  readonly type: readonly string[]
  readonly periodicity: readonly ('period' | 'oneTime')[]
  readonly isChangingPayments: boolean
  readonly docNumber: string | null
  readonly autoPayment: boolean
}

export const initialFilterValues: OperationsFilterValues = {
  dateStart: null,
  dateEnd: null,
  operationType: [],
  product: [],
  status: [],
  type: [],
  periodicity: [],
  isChangingPayments: true,
  docNumber: null,
  autoPayment: false,
}

/** With this setting the bank collects the operations of all its systems, and limits the period for it. */
interface FullHistory {
  readonly enabled?: boolean
  /** In days. */
  readonly maxPeriod?: number
  /** The text to show when a system has not answered in time. */
  readonly errorMsg?: string
}

declare module '@/core/data/configs' {
  interface Configs {
    readonly operationHistory?: FullHistory
  }
}

export type Period = Pick<OperationsFilterValues, 'dateStart' | 'dateEnd'>

export const noPeriod: Period = { dateStart: null, dateEnd: null }

const startOfDay = (day: string | number) => dateFromString(day).startOf('day')

/** Whether the period is short enough for the bank. */
export function isPeriodAllowed({ dateStart, dateEnd }: Partial<Period>, { operationHistory }: Configs): boolean {
  if (!operationHistory?.enabled || (!dateStart && !dateEnd)) return true
  if (!dateStart || !dateEnd) return false
  return dateDiffInDays(dateFromString(dateStart), dateFromString(dateEnd)) <= (operationHistory.maxPeriod ?? -1)
}

export const validatePeriod = ({ dateStart, dateEnd }: Partial<Period>): FormErrors =>
  dateEnd && startOfDay(dateEnd).isBefore(startOfDay(dateStart || 0)) ? { dateEnd: 'history/dateEndValidation' } : {}

export function validateOperationsFilter(period: Partial<Period>, configs: Configs): FormErrors {
  const errors = validatePeriod(period)
  if (errors.dateEnd || isPeriodAllowed(period, configs)) return errors
  if (!period.dateStart) return { dateStart: 'errors/mandatoryField' }
  return { dateEnd: period.dateEnd ? 'history/period/error' : 'errors/mandatoryField' }
}

const daysInGenitive = ['numerals/day/2', 'numerals/day/5', 'numerals/day/5'] as const

/** The list of one product always has a period if the bank limits it. */
export function validateProductPeriod(period: Partial<Period>, configs: Configs): FormErrors {
  const errors = validatePeriod(period)
  const { enabled, maxPeriod = 0 } = configs.operationHistory ?? {}
  const hasPeriod = !enabled || (period.dateStart && period.dateEnd)
  return errors.dateEnd || (hasPeriod && isPeriodAllowed(period, configs))
    ? errors
    : { dateEnd: ['history/hint/maxPeriod', maxPeriod, strEnd(maxPeriod, daysInGenitive)] }
}

/** Compares the fields that both records have. */
export const equalsInitialValues = (initial: object, values: object): boolean =>
  Object.entries(initial).every(
    ([name, value]) => !Object.hasOwn(values, name) || isSame(value, Reflect.get(values, name)),
  )

const isSame = (one: unknown, other: unknown) => (Array.isArray(one) ? isEqual(one, other) : one === other)

/** The preset periods that are short enough for the bank. */
export const offeredPeriods = ({ operationHistory }: Configs) =>
  historyPeriods.filter(
    ({ id }) => !operationHistory?.enabled || periodLengthInDays(id) <= (operationHistory.maxPeriod ?? -1),
  )

export const periodUntilToday = (id: string, today = todayDay()): Period => ({
  dateStart: dateToString(dateShift(id, today).startOf('day')),
  dateEnd: fieldDay(today),
})
