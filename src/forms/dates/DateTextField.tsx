/*
 * Joins a text field to a calendar, with the text as the only stored value. When the calendar
 * opens, the text is parsed into dates for `DatePicker`, and what is picked is formatted back by
 * the same pattern and handed to the field's `change`. A single date is written on the first tap,
 * several only with the calendar's button.
 */
import { useMemo } from 'react'
import { dayjs } from '@/i18n/dates/dayjs'
import { fieldDay, readDay } from '@/i18n/dates/days'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { useTranslator } from '@/i18n/localize'
import { parsePeriodsString } from '@/i18n/periods'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { InputField, type InputFieldProps } from '../fields/InputField'
import { CalendarButton } from './CalendarButton'
import { DatePicker } from './calendar/DatePicker'
import type { PickType } from './calendar/pickedDays'

interface CalendarKind {
  readonly datePickerType?: PickType
  readonly datePickerSelectType?: 'day' | 'month'
}

interface TextCalendarProps extends CalendarKind {
  readonly text: string
  /** `text` is undefined if no day is selected any more. */
  readonly onPick: (text?: string) => void
}

function TextCalendar({ text, onPick, datePickerType = 'simple', datePickerSelectType = 'day' }: TextCalendarProps) {
  const pattern = datePickerSelectType === 'month' ? 'MM.YYYY' : DATE_ONLY_FORMAT
  // Parsing is strict and all or nothing: if one part of a period is half typed, the calendar
  // opens with nothing selected. The memo matters too, since `DatePicker` resets its picks when it
  // gets a new array, and a period in progress would be lost on a redraw.
  const dates = useMemo(() => {
    const days = parsePeriodsString(text).map(part => readDay(dayjs(part.trim(), pattern, true)))
    return days.every(day => day !== undefined) ? days.map(fieldDay) : []
  }, [text, pattern])

  // December 2026 and January 2027 picked as months become "12.2026-01.2027". An empty list
  // becomes undefined.
  const write = (picked: readonly string[]) =>
    onPick(picked.length > 0 ? picked.map(date => dayjs(date).format(pattern)).join('-') : undefined)
  // The calendar is drawn only on opening, so the focus can go straight into it.
  const settings = { selectType: datePickerSelectType, autoFocus: true }
  return datePickerType === 'simple' ? (
    <DatePicker {...settings} value={dates[0]} onChange={date => write(date ? [date] : [])} />
  ) : (
    <DatePicker {...settings} type={datePickerType} value={dates} onChange={write} />
  )
}

type DateTextFieldProps = Omit<InputFieldProps, 'type' | 'rightPicker'> & CalendarKind

/** A text of dates with a calendar. The form keeps what is shown: "31.12.2026", "12.2026", or two joined by "-". */
export function DateTextField({ datePickerType, datePickerSelectType, ...field }: DateTextFieldProps) {
  const translate = useTranslator()
  return (
    <InputField
      {...field}
      rightPicker={(text, change) =>
        !field.readOnly &&
        !field.disabled && (
          <CalendarButton
            className="ryx-form__end"
            aria-label={translate('components/datePicker/calendar')}
            calendar={close => (
              <TextCalendar
                text={text}
                datePickerType={datePickerType}
                datePickerSelectType={datePickerSelectType}
                onPick={picked => {
                  close()
                  // If nothing is selected any more, the calendar just closes and the text stays
                  // as it was.
                  if (picked !== undefined) change(picked)
                }}
              />
            )}
          >
            <CalendarIcon />
          </CalendarButton>
        )
      }
    />
  )
}
