/*
 * Lets the customer choose how often a payment repeats and on which days, and sums the choice up
 * in a sentence. The period type from the schedule decides which picker is shown. The components
 * hold no state of their own: picks go to the schedule's actions under the form's `id`, and the
 * new schedule comes back through the props.
 */
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { DatePicker } from '@/forms/dates/calendar/DatePicker'
import { showDay } from '@/forms/dates/dateTexts'
import { readDay } from '@/i18n/dates/days'
import { periodSelectResult } from '@/i18n/dates/schedules'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import { periodicPaymentActions as actions, type Schedule } from './scheduleSlice'
import { WeekDaysPicker, weekdays } from './WeekDaysPicker'

interface PeriodFieldsProps {
  readonly id: string
  readonly schedule: Schedule
}

const tabs = [
  { code: 'd', label: <Text k="components/periodPicker/day" /> },
  { code: 'w', label: <Text k="components/periodPicker/week" /> },
  { code: 'm', label: <Text k="components/periodPicker/month" /> },
  { code: 'y', label: <Text k="components/periodPicker/year" /> },
] as const

const dayKinds = [
  { code: 'work', label: <Text k="components/periodPicker/workDays" /> },
  { code: 'all', label: <Text k="components/periodPicker/fullWeek" /> },
] as const

/**
 * Weekly schedules pick their own weekdays, daily ones choose between working days and the full
 * week, and the remaining types share one calendar.
 */
function Pane({ id, schedule: { periodType, isWorkDays, weekPeriod, monthPeriod, yearPeriod } }: PeriodFieldsProps) {
  if (periodType === 'w')
    return <WeekDaysPicker activeDays={weekPeriod} handleChange={value => actions.setWeekPeriod({ id, value })} />
  if (periodType === 'd') {
    // The weekdays are just a display here, as they get no change handler. With `isWorkDays` the
    // first five are marked, otherwise the full list.
    return (
      <>
        <WeekDaysPicker activeDays={isWorkDays ? weekdays.slice(0, 5) : weekdays} />
        <RadioGroup
          items={dayKinds}
          value={isWorkDays ? 'work' : 'all'}
          classModifiers="plain"
          onPick={code => actions.setIsWorkDays({ id, value: code === 'work' })}
        />
      </>
    )
  }
  const isYear = periodType === 'y'
  const setDays = isYear ? actions.setYearPeriod : actions.setMonthPeriod
  // The key gives month and year separate calendar instances, so nothing picked in one lingers in
  // the other. Dates that `readDay` can't read are dropped by `flatMap` instead of being stored as
  // gaps.
  return (
    <DatePicker
      key={periodType}
      type="multi"
      noWeeks
      isYear={isYear}
      changeAfterPick
      value={isYear ? yearPeriod : monthPeriod}
      onChange={dates => setDays({ id, value: dates.flatMap(date => readDay(date) ?? []) })}
    />
  )
}

function Description({ schedule }: Pick<PeriodFieldsProps, 'schedule'>) {
  // The text depends on whether `yearPeriod` has days, not on `periodType`.
  if (schedule.yearPeriod.length === 0) return periodSelectResult(schedule)
  // `toSorted` works on a copy, since the array belongs to the store and must not be reordered in
  // place.
  const days = schedule.yearPeriod.toSorted().map(day => showDay(day, 'month'))
  return (
    <>
      <Text k="periodicPayment/everyYear" /> {days.join('; ')}
    </>
  )
}

/** How often a payment is made, and on which days. */
export function PeriodFields({ id, schedule }: PeriodFieldsProps) {
  const translate = useTranslator()
  return (
    <div className="ryx-schedule__period">
      <Chips
        aria-label={translate('periodicPayment/periodicity')}
        items={tabs}
        value={schedule.periodType}
        onPick={({ code }) => code !== schedule.periodType && actions.setPeriodType({ id, value: code })}
      />
      <Pane id={id} schedule={schedule} />
      <p className="ryx-schedule__note" aria-live="polite">
        <Description schedule={schedule} />
      </p>
    </div>
  )
}
