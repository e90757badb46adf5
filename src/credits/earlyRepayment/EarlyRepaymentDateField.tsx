/*
 * Shows the date field of an early repayment and the notes on that date. The caller's `rule`
 * decides whether the day can be edited, which bounds apply and which note keys are translated,
 * while the calendar supplies the days off. Invalid dates and dates out of bounds lead to the same
 * alert.
 */
import { isDayOff, type WorkCalendar } from '@/forms/dates/calendar/calendarGrid'
import { LabeledField } from '@/forms/dates/LabeledField'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { readDay } from '@/i18n/dates/days'
import { localize, useTranslator } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { Notes } from '../repayment/RepaymentNotes'
import type { DateRule } from './designs'
import { earlyRepaymentForm } from './earlyRepaymentSlice'

const checkDay = (calendar: WorkCalendar | undefined) =>
  check({ handler: required }, value => {
    // Text that yields no day, or a missing calendar, gives no error in this step; an empty value
    // is the concern of `required`.
    const day = readDay(String(value))
    return day && calendar && isDayOff(day, calendar) ? 'earlyRepayment/nonWorkingDay' : undefined
  })

const tellWrongDate = () =>
  void popupService.showAlert({
    title: localize('popup/message'),
    text: localizeText('earlyRepayment/EarlyRepaymentDateInvalid'),
  })

interface EarlyRepaymentDateFieldProps {
  readonly rule: DateRule
  /** Its days off can't be chosen. */
  readonly calendar: WorkCalendar | undefined
  /** The bank's note about the day. */
  readonly note: string | undefined
}

/**
 * The rest of the rule is spread before the named props of `LabeledField`, so the named ones win
 * if both set the same prop. A read-only day is neither required nor checked, because the customer
 * could not correct it.
 */
export function EarlyRepaymentDateField({
  rule: { isReadOnly, notes, ...bounds },
  calendar,
  note,
}: EarlyRepaymentDateFieldProps) {
  const translate = useTranslator()
  return (
    <>
      <LabeledField
        {...bounds}
        name={earlyRepaymentForm.fields.repaymentDate}
        labelText="earlyRepayment/repaymentDate"
        readOnly={isReadOnly}
        required={!isReadOnly}
        validate={isReadOnly ? undefined : checkDay(calendar)}
        customCalendar={calendar}
        customWeekEndLogic={calendar !== undefined}
        onInvalid={tellWrongDate}
        onOutOfBounds={tellWrongDate}
      />
      <Notes>
        {notes.length > 0 && <p>{notes.map(key => translate(key)).join(' ')}</p>}
        {note && <p>{note}</p>}
      </Notes>
    </>
  )
}
