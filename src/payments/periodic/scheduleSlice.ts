import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { isRecord } from '@/core/utils/paths'
import type { Day } from '@/i18n/dates/days'

export type Weekday = 'mo' | 'tu' | 'we' | 'th' | 'fr' | 'sa' | 'su'

/** When the bank is to repeat a payment. */
export interface Schedule {
  readonly isOpen: boolean
  /** The provider, if the payment goes to one. */
  readonly serviceId?: string | undefined
  readonly periodType: 'd' | 'w' | 'm' | 'y'
  readonly isWorkDays: boolean
  readonly weekPeriod: readonly Weekday[]
  /** Days of any month, written as days of January. */
  readonly monthPeriod: readonly Day[]
  /** Days of any year, written as days of the year 2000. */
  readonly yearPeriod: readonly Day[]
  readonly startDate: Day | ''
  readonly endDate: Day | ''
  /** The payment is made only if its source holds at least this much. */
  readonly minAmount: string | null
  /** For how many days the payment is tried again if its source lacks the money. */
  readonly repeatPeriod: number | null
  readonly lackMoneyCancel: boolean
  readonly lackMoneyRepeat: boolean
  readonly paymentName: string
  readonly isSaved: boolean
}

export interface PeriodicPaymentSchedule extends Schedule {
  /** What the customer has confirmed. Only this is sent to the bank. */
  readonly savedData: Schedule | null
}

/** Schedules by the name of the payment's form. One that comes from another device lacks `isOpen`. */
type Schedules = Readonly<Record<string, PeriodicPaymentSchedule | undefined>>

declare module '@/core/store/state' {
  interface RootState {
    readonly periodicPayment: Schedules
  }
}

const noDays = { isWorkDays: true, weekPeriod: [], monthPeriod: [], yearPeriod: [] }

const blank: PeriodicPaymentSchedule = {
  ...noDays,
  isOpen: false,
  periodType: 'd',
  startDate: '',
  endDate: '',
  minAmount: null,
  repeatPeriod: null,
  lackMoneyCancel: false,
  lackMoneyRepeat: false,
  paymentName: '',
  isSaved: false,
  savedData: null,
}

export const isSchedule = (value: unknown): value is PeriodicPaymentSchedule =>
  isRecord(value) && Object.keys(blank).every(name => name in value)

export const selectSchedule = ({ periodicPayment }: RootState, id: string) => periodicPayment[id] ?? blank

/** Makes a handler for the entry of one form. `change` returns the fields that change. */
const ofEntry =
  <Data extends object>(change: (data: Data, entry: PeriodicPaymentSchedule) => Partial<PeriodicPaymentSchedule>) =>
  (schedules: Schedules, data: Data & { readonly id: string }): Schedules => {
    const entry = schedules[data.id] ?? blank
    return { ...schedules, [data.id]: { ...entry, ...change(data, entry) } }
  }

const setter = <Field extends keyof Schedule>(field: Field) =>
  ofEntry(({ value }: { readonly value: Schedule[Field] }) => ({ [field]: value }))

const repeating = { lackMoneyRepeat: true, lackMoneyCancel: false }

export const periodicPaymentActions = declareSlice('periodicPayment', 'PERIODIC_PAYMENT.', {
  setInitial: (schedules, id: string) => (schedules[id] ? { ...schedules, [id]: blank } : schedules),
  /** Brings back what was planned on another device. */
  resume: (schedules, { id, schedule }: { readonly id: string; readonly schedule: PeriodicPaymentSchedule }) => ({
    ...schedules,
    [id]: { ...schedule, isOpen: false },
  }),
  open: ofEntry(({ serviceId }: Pick<Schedule, 'serviceId'>, entry) => {
    const own = entry.serviceId === serviceId ? entry : blank
    return { ...own, serviceId, isOpen: true, lackMoneyRepeat: !own.lackMoneyCancel }
  }),
  /** Drops the changes that were not confirmed. */
  close: ofEntry((_: object, { savedData }) => ({ ...(savedData ?? blank), isOpen: false })),
  saveCurrentData: ofEntry((_: object, { savedData, ...schedule }) => ({ savedData: schedule, isOpen: false })),

  setPeriodType: ofEntry(({ value }: { readonly value: Schedule['periodType'] }) => ({ ...noDays, periodType: value })),
  setIsWorkDays: setter('isWorkDays'),
  setWeekPeriod: setter('weekPeriod'),
  setMonthPeriod: setter('monthPeriod'),
  setYearPeriod: setter('yearPeriod'),
  setBeginningDate: setter('startDate'),
  setEndDate: setter('endDate'),
  setPaymentMinAmount: setter('minAmount'),
  setPaymentName: setter('paymentName'),

  setLackMoneyRepeat: ofEntry<object>(() => repeating),
  setLackMoneyCancel: ofEntry<object>(() => ({ lackMoneyCancel: true, lackMoneyRepeat: false, repeatPeriod: null })),
  setFailRepeatPeriod: ofEntry(({ value }: { readonly value: string }) => {
    const days = Math.abs(Number.parseInt(value, 10))
    return { ...repeating, repeatPeriod: Number.isNaN(days) ? null : days }
  }),
})
