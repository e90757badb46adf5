import type { Amount } from '@/core/money'
import { declareForm } from '@/forms/state/declareForm'
import { prepareDateString } from '@/i18n/dates/read'
import type { ScheduledDocument } from '../paymentCalendar'

const options = [
  ['isChangeAmountFew', 'isChangeAmountAll'],
  ['isChangeDateSingle', 'isChangeDateFew', 'isChangeDateAll'],
  ['isDeleteFew', 'isDeleteAll'],
] as const

export type ChangeOption = (typeof options)[number][number]
export type ChangePart = 'isChangeAmount' | 'isChangeDate' | 'isDelete'

/** Payments are named by their dates as the bank lists them. */
export interface ChangeValues extends Readonly<Record<ChangePart | ChangeOption, boolean>> {
  readonly amount: Amount
  readonly paymentsAmountFew: readonly string[]
  readonly dateSingle: string
  readonly paymentsDateSingle: string
  readonly dateFew: string
  readonly paymentsDateFew: readonly string[]
  /** The days of the period that move, and where to, by their keys. */
  readonly paymentsDateAll: readonly string[]
  readonly dateAll: Readonly<Record<string, string | undefined>>
  readonly paymentsDeleteFew: readonly string[]
}

export const changeForm = declareForm<ChangeValues>('OperationChangePayments')

for (const group of options) {
  for (const option of group) {
    changeForm.handleChange(option, values =>
      values[option] ? Object.fromEntries(group.map(other => [other, other === option])) : {},
    )
  }
}

/** The days of the month or of the year on which it pays. Any other schedule has none that could move. */
export function periodOf({ periodInfo = {} }: ScheduledDocument) {
  const isYear = periodInfo.periodType === 'y'
  if (!isYear && periodInfo.periodType !== 'm') return undefined
  const days = ((isYear ? periodInfo.yearPeriod : periodInfo.monthPeriod) ?? []).map(date => {
    const label = prepareDateString(date).format(isYear ? 'DD.MM' : 'DD')
    return { date, label, key: `d${label}`, field: `d${label.replace('.', '_')}` }
  })
  return { isYear, days }
}

export const plannedOf = ({ payments = [] }: ScheduledDocument) => payments.filter(({ status }) => status === 'planned')

/** What the link that has opened the page asks for. Only this schedule's own planned payments can be meant. */
export function initialValuesOf(
  schedule: ScheduledDocument,
  pageParams: Readonly<Record<string, unknown>>,
): Partial<ChangeValues> {
  const named = (param: unknown) => {
    const moments = [param].flat().map(date => prepareDateString(String(date)))
    return plannedOf(schedule).flatMap(({ date = '' }) =>
      moments.some(moment => moment.isSame(prepareDateString(date))) ? date : [],
    )
  }
  const { date, amountDates, deleteDates } = pageParams
  const { canEditSum, canEditDate } = schedule.actions ?? {}
  return {
    amount: schedule.amount,
    isChangeDateSingle: !periodOf(schedule) || Boolean(date),
    ...(Boolean(deleteDates) && { isDelete: true, isDeleteFew: true, paymentsDeleteFew: named(deleteDates) }),
    ...(Boolean(date && canEditDate) && { isChangeDate: true, paymentsDateSingle: named(date)[0] }),
    ...(Boolean(amountDates && canEditSum) && {
      isChangeAmount: true,
      isChangeAmountFew: true,
      paymentsAmountFew: named(amountDates),
    }),
  }
}
