import type { Amount } from '@/core/money'
import { declareForm } from '@/forms/state/declareForm'
import type { ServerDate } from '@/i18n/dates/days'
import { prepareDateString } from '@/i18n/dates/read'
import type { ScheduledDocument } from '../paymentCalendar'

const options = [
  ['isChangeAmountFew', 'isChangeAmountAll'],
  ['isChangeDateSingle', 'isChangeDateFew', 'isChangeDateAll'],
  ['isDeleteFew', 'isDeleteAll'],
] as const

export type ChangeOption = (typeof options)[number][number]
export type ChangePart = 'isChangeAmount' | 'isChangeDate' | 'isDelete'

/** The lists name payments by their dates, as the bank sends them. */
export interface ChangeValues extends Readonly<Record<ChangePart | ChangeOption, boolean>> {
  readonly amount: Amount
  readonly paymentsAmountFew: readonly ServerDate[]
  readonly dateSingle: string
  readonly paymentsDateSingle: ServerDate
  readonly dateFew: string
  readonly paymentsDateFew: readonly ServerDate[]
  /** The keys of the days that move, and their new days by these keys. */
  readonly paymentsDateAll: readonly string[]
  readonly dateAll: Readonly<Record<string, string | undefined>>
  readonly paymentsDeleteFew: readonly ServerDate[]
}

export const changeForm = declareForm<ChangeValues>('OperationChangePayments')

for (const group of options) {
  for (const option of group) {
    changeForm.handleChange(option, values =>
      values[option] ? Object.fromEntries(group.map(other => [other, other === option])) : {},
    )
  }
}

// The link for both changing and deleting a payment starts with its deletion, which would be overlooked.
for (const part of ['isChangeAmount', 'isChangeDate'] as const) {
  changeForm.handleChange(part, values => (values[part] ? { isDelete: false } : {}))
}

/** The days of the month or of the year on which a schedule pays. Other schedules have no days that can move. */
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

/** The form as the link that opened the page presets it. Only planned payments of this schedule are taken. */
export function initialValuesOf(
  schedule: ScheduledDocument,
  pageParams: Readonly<Record<string, unknown>>,
): Partial<ChangeValues> {
  const named = (param: unknown) => {
    const moments = [param].flat().map(date => prepareDateString(String(date)))
    return plannedOf(schedule).flatMap(({ date }) =>
      date && moments.some(moment => moment.isSame(prepareDateString(date))) ? date : [],
    )
  }
  const { date, amountDates, deleteDates } = pageParams
  const { canEditSum, canEditDate } = schedule.actions ?? {}
  return {
    amount: schedule.amount,
    isChangeDateSingle: !periodOf(schedule) || Boolean(date),
    ...(Boolean(deleteDates) && {
      isDelete: true,
      isDeleteFew: true,
      paymentsDeleteFew: named(deleteDates),
      // The same link is for changing that payment.
      paymentsDateSingle: named(deleteDates)[0],
      paymentsAmountFew: named(deleteDates),
    }),
    ...(Boolean(date && canEditDate) && { isChangeDate: true, paymentsDateSingle: named(date)[0] }),
    ...(Boolean(amountDates && canEditSum) && {
      isChangeAmount: true,
      isChangeAmountFew: true,
      paymentsAmountFew: named(amountDates),
    }),
  }
}
