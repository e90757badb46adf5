import type { Dayjs } from 'dayjs'
import { useState } from 'react'
import { type Day, dayBounds, fieldDay, isWithin, readDay } from '@/i18n/dates/days'
import type { DateInput } from '@/i18n/dates/read'
import { type DateType, readFieldValue, readTyped, showDay } from './dateTexts'

export interface TypedDateProps {
  /** "2026-12-31 00:00:00"; "31.12.2026" is read as well. A text that is no date is shown as it is. */
  readonly value?: string | null | undefined
  readonly dateType?: DateType
  /** The server hides a part of the date with "*"; such a value is accepted. */
  readonly sensitiveData?: boolean | undefined
  readonly startDate?: DateInput
  readonly endDate?: DateInput
  /** Replaces a typed date after `endDate`, instead of `endDate` itself. */
  readonly followPayDate?: DateInput
  readonly onInvalid?: ((date: Dayjs) => void) | undefined
  /**
   * Called with a typed date outside of the bounds, before it is moved into them: it has to tell the customer. Without it
   * such a date is reported as it is.
   */
  readonly onOutOfBounds?: ((date: Dayjs) => void) | undefined
}

interface Taken {
  readonly value: string | null
  /** What was typed was no date, or is not within the bounds. */
  readonly isChanged: boolean
}

/** The text of a date field. A whole date is reported while it is typed, anything else when the field is left. */
export function useTypedDate(props: TypedDateProps, report: (value: string | null) => void) {
  const { value, dateType, sensitiveData = false } = props
  const isHidden = (text: string) => sensitiveData && text.includes('*')
  const day = readFieldValue(value, dateType)
  const shown = day && !isHidden(value ?? '') ? showDay(day, dateType) : (value ?? '')

  const [typed, setTyped] = useState<string>()
  const [shownBefore, setShownBefore] = useState(shown)
  if (shown !== shownBefore) {
    setShownBefore(shown)
    setTyped(undefined)
  }

  const isAllowed = (typedDay: Day) => isWithin(typedDay, dayBounds(props.startDate, props.endDate))

  function moveIntoBounds(typedDay: Day): Day {
    const { from, to } = dayBounds(props.startDate, props.endDate)
    return typedDay < from ? from : (readDay(props.followPayDate) ?? to)
  }

  const type = (text: string) => {
    setTyped(text)
    const typedDay = readDay(readTyped(text, dateType))
    if (typedDay && isAllowed(typedDay)) report(fieldDay(typedDay))
  }

  /** Reads and reports what was typed. A text that is no date stays in the field and is reported too. */
  const take = (): Taken => {
    setTyped(undefined)
    const text = typed ?? shown
    if (isHidden(text)) {
      if (text !== value) report(text)
      return { value: text, isChanged: false }
    }
    if (!/\d/.test(text)) {
      if (value) report(null)
      return { value: null, isChanged: false }
    }
    const date = readTyped(text, dateType)
    // Also in another form: 2026-12-31 may be pasted.
    const typedDay = typed === undefined ? day : (readDay(date) ?? readFieldValue(text, dateType))
    if (!typedDay) {
      // An owner that can't keep such a text empties its value, which doesn't empty the field.
      setTyped(text)
      setShownBefore('')
      if (typed !== undefined && text !== value) {
        report(text)
        props.onInvalid?.(date)
      }
      return { value: null, isChanged: true }
    }
    const own = fieldDay(typedDay)
    if (isAllowed(typedDay)) {
      if (typedDay !== day) report(own)
      return { value: own, isChanged: false }
    }
    if (!props.onOutOfBounds) {
      if (typed !== undefined) report(own)
      return { value: own, isChanged: true }
    }
    props.onOutOfBounds(date)
    const allowed = fieldDay(moveIntoBounds(typedDay))
    report(allowed)
    return { value: allowed, isChanged: true }
  }

  return { text: typed ?? shown, day, type, take }
}
