/*
 * Draws a week as seven toggle buttons and keeps no state of its own: the caller owns the
 * selection. A tap hands back the whole new selection rather than the tapped day, and without a
 * handler the buttons are disabled.
 */
import { mergeModifiers } from '@/core/utils/classNames'
import { Text } from '@/i18n/localize'
import type { Weekday } from './scheduleSlice'

const names = { mo: 'mon', tu: 'tue', we: 'wed', th: 'thu', fr: 'fri', sa: 'sat', su: 'sun' } as const

export const weekdays: readonly Weekday[] = ['mo', 'tu', 'we', 'th', 'fr', 'sa', 'su']

interface WeekDaysPickerProps {
  readonly activeDays: readonly Weekday[]
  /** Without it the strip only shows the days. */
  readonly handleChange?: (days: readonly Weekday[]) => void
}

/**
 * Filtering the full week keeps the result in week order whatever the order of `activeDays`: with
 * fr and mo active, a tap on we gives mo, we, fr. Places 5 and 6 are the weekend.
 */
export const WeekDaysPicker = ({ activeDays, handleChange }: WeekDaysPickerProps) => (
  <div className="ryx-week-days">
    {weekdays.map((day, place) => (
      <button
        key={day}
        type="button"
        className={mergeModifiers('ryx-week-days__day', activeDays.includes(day) && 'active', place > 4 && 'weekend')}
        aria-pressed={activeDays.includes(day)}
        disabled={!handleChange}
        onClick={() => handleChange?.(weekdays.filter(one => activeDays.includes(one) !== (one === day)))}
      >
        <Text k={`components/datePicker/day/${names[day]}`} />
      </button>
    ))}
  </div>
)
