/*
 * Draws the controls that move the calendar by a year, a month, a week or a day. The view type
 * selects the units, and each Stepper uses its unit's functions to find and label the neighbouring
 * days. Every button ends in chooseDay, and the new day comes back through the chosen prop.
 */
import { useToday } from '@/core/utils/useToday'
import { showDay } from '@/forms/dates/dateTexts'
import type { PaymentCalendar } from '@/history/schedule/paymentCalendar'
import { dayjs } from '@/i18n/dates/dayjs'
import { addDays, addMonths, type Day, todayDay, weekdayOf } from '@/i18n/dates/days'
import { Text } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import { chooseDay } from './calendarDays'

/**
 * Counts back to the start of the week first. For a day whose weekday is 2, the offsets run from
 * -2 to 4.
 */
export const weekOf = (day: Day): readonly Day[] =>
  Array.from({ length: 7 }, (_, place) => addDays(day, place - weekdayOf(day)))

interface Unit {
  readonly step: (day: Day, count: number) => Day
  readonly label: (day: Day) => string
}

const written = (pattern: string) => (day: Day) => dayjs(day).format(pattern)

/**
 * A year is stepped as twelve months, so it treats the ends of months just as the month step does.
 */
const units = {
  year: { step: (day, count) => addMonths(day, 12 * count), label: written('YYYY') },
  month: { step: addMonths, label: written('MMMM') },
  week: {
    step: (day, count) => addDays(day, 7 * count),
    // Joins the first and last day of the week. The no-break spaces hold the dash to the first
    // date, and the zero-width space lets the line break after it.
    label: day => [0, 6].map(place => showDay(addDays(day, place - weekdayOf(day)))).join('\u00a0—\u00a0\u200b'),
  },
  day: { step: addDays, label: written('DD') },
} satisfies Record<string, Unit>

const unitsOf = { m: ['year', 'month'], w: ['week'], d: ['year', 'month', 'day'] } as const

function Stepper({ unit, chosen }: { readonly unit: keyof typeof units; readonly chosen: Day }) {
  const { step, label } = units[unit]
  // A button is labelled with the day it leads to, so around March the month buttons read February
  // and April.
  const button = (day: Day) => (
    <button type="button" onClick={() => chooseDay(day)}>
      {label(day)}
    </button>
  )
  return (
    <div className={`ryx-stepper ryx-stepper--${unit}`}>
      {button(step(chosen, -1))}
      <strong aria-live="polite">{label(chosen)}</strong>
      {button(step(chosen, 1))}
    </div>
  )
}

/**
 * The order matters: the place minus one is the offset from today, giving -1, 0 and 1.
 */
const nearDays = ['common/yesterday', 'common/today', 'common/tomorrow'] as const

interface DaySteppersProps {
  readonly chosen: Day
  readonly viewType: PaymentCalendar['viewType']
}

/** The controls that move to another day. */
export function DaySteppers({ chosen, viewType }: DaySteppersProps) {
  useToday()
  return (
    <>
      {viewType === 'd' && (
        <Chips
          items={nearDays.map((key, place) => ({ code: addDays(todayDay(), place - 1), label: <Text k={key} /> }))}
          value={chosen}
          onPick={({ code }) => chooseDay(code)}
        />
      )}
      {unitsOf[viewType].map(unit => (
        <Stepper key={unit} unit={unit} chosen={chosen} />
      ))}
    </>
  )
}
