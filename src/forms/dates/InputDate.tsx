/*
 * Lets a date be typed under a mask or picked in a calendar. `useTypedDate` keeps the text and the
 * day it stands for; typing goes to `type`, and `take` settles the typed text on Enter or when the
 * field is left. Changes from both the keyboard and the calendar go out through `report`.
 * Read-only and disabled fields are plain text, and `withInput` set to false leaves a button that
 * shows the date.
 */
import { type FocusEvent, type KeyboardEvent, useId } from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { fieldDay } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { localize, useTranslator } from '@/i18n/localize'
import { getMask } from '@/i18n/masks/templates'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { MaskedInput } from '../fields/MaskedInput'
import { useFieldTies } from '../frame/fieldTies'
import { CalendarButton } from './CalendarButton'
import type { CalendarSettings } from './calendar/calendarSettings'
import { DatePicker } from './calendar/DatePicker'
import { type TypedDateProps, useTypedDate } from './useTypedDate'
import './InputDate.css'

export interface InputDateProps extends CalendarSettings, TypedDateProps {
  readonly id?: string | undefined
  readonly name?: string | undefined
  readonly onChange?: ((value: string | null, field: { readonly props: InputDateProps }) => void) | undefined
  /**
   * Applied to what `onChange` gets, whether typed or picked. `onBlur` gets the value from `take`
   * without it.
   */
  readonly normalizer?: ((value: string | null) => string | null) | undefined
  /** False leaves only the calendar. */
  readonly withInput?: boolean | undefined
  readonly readOnly?: boolean | undefined
  readonly disabled?: boolean | undefined
  readonly placeholder?: string | undefined
  readonly placeholderText?: TextKey | undefined
  readonly onFocus?: ((event: FocusEvent) => void) | undefined
  /** Called with the value when the field is left. */
  readonly onBlur?: ((value: string | null) => void) | undefined
}

/**
 * The mask for each `dateType`; a field without one uses `full`.
 */
const maskKinds = { day: 'dayDate', month: 'monthDate', full: 'date' } as const

/** A date that is typed or picked in a calendar. */
export function InputDate(props: InputDateProps) {
  const { id, withInput = true, readOnly = false, disabled = false, sensitiveData, placeholderText } = props
  const translate = useTranslator()
  const ties = useFieldTies()
  const valueId = useId()
  const report = (value: string | null) =>
    props.onChange?.(props.normalizer ? props.normalizer(value) : value, { props })
  const { text, day, type, take } = useTypedDate(props, report)

  // An empty read-only field shows nothing, an empty disabled one a standing text. The hooks above
  // must run before this return, as React needs them in the same order at each render.
  if (readOnly || disabled) {
    const shown = text || (!readOnly && localize('components/inputDate/undefined'))
    return shown && <p className="ryx-form__text">{shown}</p>
  }

  // The field's own props are passed on, with the `id` removed, since the input or the button
  // carries it and it must be unique on the page. If the text is no readable date, `day` is
  // missing and nothing is selected.
  const calendar = (close: () => void) => (
    <DatePicker
      {...props}
      id={undefined}
      type="simple"
      classModifiers={withInput ? props.classModifiers : undefined}
      autoFocus
      value={day && fieldDay(day)}
      onChange={date => {
        // Closing comes first and returns the focus to the button; the date is reported after
        // that.
        close()
        report(date)
      }}
    />
  )
  // The button takes the frame's id when it has none of its own, and the date is tied to it as a
  // description, so a screen reader can read it out along with the label.
  if (!withInput) {
    return (
      <CalendarButton
        id={id ?? ties.id}
        className={mergeModifiers('ryx-input-date__val', !text && 'empty')}
        aria-describedby={mergeClasses(valueId, ties['aria-describedby'])}
        calendar={calendar}
      >
        <span id={valueId}>{text || localize('components/inputDate/select')}</span>
        <CalendarIcon className="ryx-input-date__icon" />
      </CalendarButton>
    )
  }

  // Enter sends the form before the field is left, so the typed date is checked here first.
  const takeOnEnter = (event: KeyboardEvent) => {
    // If settling the text changed something, this Enter doesn't send the form, so the user sees
    // the result first and can press Enter again.
    if (event.key === 'Enter' && take().isChanged) event.preventDefault()
  }
  // Settles the text before `onBlur`, so the handler gets the resulting value and not the raw
  // text: null for 31.02.2027.
  const leave = () => {
    const { value } = take()
    props.onBlur?.(value)
  }
  return (
    <div className="ryx-form__inp-wrap">
      <MaskedInput
        {...(id && { id })}
        name={props.name}
        mask={getMask(maskKinds[props.dateType ?? 'full'], sensitiveData)}
        maskChar="_"
        misfit="stays"
        sensitiveData={sensitiveData}
        placeholder={props.placeholder ?? (placeholderText && translate(placeholderText))}
        value={text}
        onChange={type}
        onFocus={props.onFocus}
        onBlur={leave}
        onKeyDown={takeOnEnter}
      />
      <CalendarButton
        className="ryx-form__end"
        aria-label={translate('components/datePicker/calendar')}
        calendar={calendar}
      >
        <CalendarIcon />
      </CalendarButton>
    </div>
  )
}
