import type { ServerDate } from '@/i18n/dates/days'
import type { ChangedDay, PeriodInfo, PeriodicChange } from '../documentRecords'

const periodFields = [
  'startDate',
  'endDate',
  'isWorkDays',
  'lackMoneyCancel',
  'lackMoneyRepeat',
  'minAmount',
  'paymentName',
  'periodType',
  'repeatPeriod',
  'weekPeriod',
] as const satisfies readonly Exclude<keyof PeriodInfo, 'monthPeriod' | 'yearPeriod'>[]

const changeFields = [
  'id',
  'amount',
  'amountDates',
  'movedDates',
  'date',
  'deleteAllDates',
  'deleteDates',
  'monthPeriod',
  'yearPeriod',
] as const satisfies readonly (keyof PeriodicChange)[]

/** Copies those of the given fields that the record has. */
export function pick<Item extends object, Field extends keyof Item>(
  item: Item,
  fields: readonly Field[],
): Partial<Item> {
  const picked: Partial<Item> = {}
  for (const field of fields) if (item[field] !== undefined) picked[field] = item[field]
  return picked
}

export const dayOf = (day: ChangedDay): ServerDate => (typeof day === 'string' ? day : day.newDate)

type Days = 'monthPeriod' | 'yearPeriod'
export type ScheduleFields = Omit<PeriodInfo, Days> & Pick<PeriodicChange, Days>

/** Takes the schedule out of a document that has it among its own fields. */
export const pickPeriodInfo = ({ monthPeriod, yearPeriod, ...document }: ScheduleFields): PeriodInfo => ({
  ...pick(document, periodFields),
  ...(monthPeriod && { monthPeriod: monthPeriod.map(dayOf) }),
  ...(yearPeriod && { yearPeriod: yearPeriod.map(dayOf) }),
})

export const pickPeriodicChange = (document: PeriodicChange): PeriodicChange => pick(document, changeFields)

interface ChangeDocument<Payment> extends PeriodicChange {
  /** The periodic payment that it changes. */
  readonly doc?: Payment
}

/** Merges a change of a periodic payment over that payment. Other documents stay as they are. */
export function flattenPeriodicChange<Payment extends object, Document extends ChangeDocument<Payment>>(
  document: Document,
) {
  const { doc: payment, ...change } = document
  if (!payment) return document
  return { ...payment, ...change, changes: [pickPeriodicChange(document)], isPeriodicChange: true }
}
