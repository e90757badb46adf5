/*
 * Shows calendars and date inputs in two catalogue entries. The calendars print the value they
 * report as JSON, the single inputs keep theirs in local state, and the last example puts several
 * fields into one bound form that starts from shared initial values. Dates relative to today are
 * worked out once, when the module loads.
 */
import { type ReactNode, useState } from 'react'
import { DatePicker, type DatePickerProps } from '@/forms/dates/calendar/DatePicker'
import { DateTextField } from '@/forms/dates/DateTextField'
import { InputDate, type InputDateProps } from '@/forms/dates/InputDate'
import { LabeledField } from '@/forms/dates/LabeledField'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, declareForm } from '@/forms/state/declareForm'
import { dayjs } from '@/i18n/dates/dayjs'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Cut to midnight, so a start date of today leaves out no part of the day. A page left open past
 * midnight keeps the old day.
 */
const today = dayjs().startOf('day')
/**
 * `add` returns a new dayjs object, so `today` is never moved. If today is 2026-12-26, dateIn(2)
 * gives '2026-12-28 00:00:00'.
 */
const dateIn = (days: number) => today.add(days, 'day').format('YYYY-MM-DD HH:mm:ss')

/**
 * The picker keeps getting the initial `value` from the props; a pick goes only into the text
 * below it. That paragraph is empty while nothing is picked and no value was given, since
 * JSON.stringify(undefined) returns undefined.
 */
function Calendar({ name, ...props }: { readonly name: string } & DatePickerProps) {
  const [picked, setPicked] = useState<unknown>(props.value)
  return (
    <Example name={name}>
      <DatePicker {...props} onChange={setPicked} />
      <p>{JSON.stringify(picked)}</p>
    </Example>
  )
}

const weekend = { isWeekend: true }
const workCalendar = { saturday: weekend, sunday: weekend }

const Calendars = () => (
  <Examples>
    <Calendar name="DatePicker [SIMPLE] from today on" startDate={today} />
    <Calendar name="DatePicker [MULTI]" type="multi" value={[dateIn(0), dateIn(2)]} changeAfterPick />
    <Calendar name="DatePicker [PERIOD]" type="period" value={[dateIn(0), dateIn(9)]} />
    <Calendar name="The bank's working days" customCalendar={workCalendar} customWeekEndLogic startDate={today} />
    <Calendar name="Months" type="period" selectType="month" />
    <Calendar name="Days of a monthly schedule" type="multi" noWeeks changeAfterPick />
    <Calendar name="Days of a yearly schedule" type="multi" noWeeks isYear changeAfterPick />
  </Examples>
)

/**
 * Unlike `Calendar`, this feeds each change back into the input. `value` and `onChange` must
 * follow the spread, or the initial value in `props` would override the state. An empty string
 * counts as not filled in.
 */
function DateInput({ name, ...props }: { readonly name: string } & InputDateProps) {
  const [value, setValue] = useState(props.value)
  return (
    <Example name={name}>
      <FieldFrame labelText="history/date" isDirt={Boolean(value)}>
        <InputDate {...props} value={value} onChange={setValue} />
      </FieldFrame>
    </Example>
  )
}

/**
 * The keys are the names the form's fields use. Both periods run across the end of a year, and
 * `months` has the shape its field's mask asks for: two digits, a dot and four digits, twice, with
 * a hyphen between.
 */
const initialValues = { dateStart: '2026-12-28 00:00:00', dateEnd: '2027-01-03 00:00:00', months: '12.2026-02.2027' }
/**
 * The label is under `name`, which is why the picker is given itemsMap={{ title: 'name' }}.
 */
const presets = [
  { id: 'thisWeek', name: 'Неделя' },
  { id: 'thisMonth', name: 'Месяц' },
]

const FormExample = ({ name, children }: { readonly name: string; readonly children: ReactNode }) => (
  <Example name={name}>
    <BoundForm form={declareForm('CatalogueDates')} initialValues={initialValues}>
      {children}
    </BoundForm>
  </Example>
)

/**
 * The 29th of February is shown with the year 2000 because that is a leap year; in 2001 the date
 * would not exist.
 */
function DateFields() {
  return (
    <Examples>
      <DateInput name="InputDate from today on" placeholderText="history/dateFormatDMY" startDate={today} />
      <DateInput name="InputDate, day and month" value="2000-02-29 00:00:00" dateType="month" noWeeks isYear />
      <DateInput name="InputDate without its input" withInput={false} />
      <DateInput name="InputDate, partly hidden" value="**.**.1990" sensitiveData />
      <DateInput name="InputDate, disabled" disabled />
      <FormExample name="Fields of a form">
        <div className="ryx-form">
          <LabeledField name={anyField('dateStart')} labelText="history/dateFrom" required />
          <DateTextField
            name={anyField('months')}
            labelText="history/period"
            mask="99.9999-99.9999"
            datePickerType="period"
            datePickerSelectType="month"
          />
          <PeriodPicker labelText="history/title/datePeriod" />
          <PeriodPicker showButton hasPeriodBtnModal items={presets} itemsMap={{ title: 'name' }} />
        </div>
      </FormExample>
    </Examples>
  )
}

export const calendarsEntry: CatalogueEntry = { title: 'Calendars', Component: Calendars }
export const dateFieldsEntry: CatalogueEntry = { title: 'Date fields', Component: DateFields }
