/*
 * Draws one form with up to three parts, for sums, dates and deletion, over the planned payments
 * of a schedule. The fields are declared in `changeForm`, and their initial values come from the
 * schedule and the parameters of the page, so a link can preset them. On submit the values are
 * first checked for a clash; only then are they turned into a single change request and handed to
 * the calendar actions. The payments are told apart by their dates throughout, not by ids.
 */
import { useSelector } from '@/core/store/hooks'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { LabeledField } from '@/forms/dates/LabeledField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { anyField, type FieldName } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { firstOpenDay } from '@/i18n/bankTime'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { OperationPageProps } from '../../window/operationPageProps'
import { useOwnSchedule } from '../ownSchedule'
import { isDeletable, type ScheduledDocument, type ScheduledPayment } from '../paymentCalendar'
import { paymentCalendarActions } from '../paymentCalendarActions'
import { SchedulePage } from '../ScheduleList'
import { CheckboxListField, needsDate, Option, Part } from './changeFields'
import { type ChangeValues, changeForm, initialValuesOf, periodOf, plannedOf } from './changeForm'
import { changeOf, clashOf } from './changeRequest'

interface OfSchedule {
  readonly schedule: ScheduledDocument
}

const { fields } = changeForm
/**
 * Shared by the new sum and the new days. The choice of a single payment uses `needsDate` instead.
 */
const mandatory = check({ handler: required, message: 'errors/mandatoryField' })

/**
 * The date stays as the schedule has it in `value`, because the change request is built from these
 * values. Only the label is formatted for reading.
 */
const itemsOf = (payments: readonly ScheduledPayment[]) =>
  payments.map(({ date = '' }) => ({
    value: date,
    code: date,
    label: prepareDateString(date).format(DATE_ONLY_FORMAT),
  }))

function AmountPart({ schedule }: OfSchedule) {
  // Each option gets the names of its whole group, its own included, so a new choice has to be
  // added both here and in the markup.
  const among = ['isChangeAmountFew', 'isChangeAmountAll'] as const
  return (
    <Part name="isChangeAmount" label="history/changeAmount">
      <CurrencyAmountInput
        name={fields.amount}
        labelText="history/amount"
        placeholderText="history/amount"
        rightIcon={schedule.fromCurrencyIsoCode}
        validate={mandatory}
        required
      />
      <Option name="isChangeAmountFew" label="history/changeFew" among={among}>
        <CheckboxListField name={fields.paymentsAmountFew} items={itemsOf(plannedOf(schedule))} />
      </Option>
      <Option name="isChangeAmountAll" label="history/changeAll" among={among} />
    </Part>
  )
}

interface NewDayFieldProps {
  readonly name: FieldName
  readonly isYear: boolean
  /** The day that the new one replaces. */
  readonly insteadOf?: string
}

/** Chooses a day of the month, or a day of the year. */
function NewDayField({ name, isYear, insteadOf }: NewDayFieldProps) {
  // `insteadOf` is passed only under the choice for all payments, where several of these fields
  // can stand below one another and the label tells them apart. A yearly schedule needs a month as
  // well as a day, so the tip and the kind of calendar change with `isYear`.
  return (
    <LabeledField
      name={name}
      labelText={insteadOf ? <Text k="periodicPayment/newDateFor" args={[insteadOf]} /> : 'periodicPayment/newDate'}
      tipText={localize(isYear ? 'history/dateFormatDM' : 'history/dateFormatD')}
      dateType={isYear ? 'month' : 'day'}
      noWeeks
      isYear={isYear}
      validate={mandatory}
      required
    />
  )
}

/**
 * Moves one payment to a full date, or several to a new day within their period. In the last
 * choice, each ticked day brings up its own field. The ticked key and the field name are different
 * strings: the day 'd31.03' has its new date under `dateAll.d31_03`, since a dot in a field name
 * would read as a further level.
 */
function DatePart({ schedule }: OfSchedule) {
  const among = ['isChangeDateSingle', 'isChangeDateFew', 'isChangeDateAll'] as const
  // Read from the store so that ticking a day shows its field at once. It can be undefined, in
  // which case no field is drawn.
  const moving = useSelector(state => changeForm.values(state).paymentsDateAll)
  const planned = itemsOf(plannedOf(schedule))
  // Without a known period there is no telling whether a day of the month or of the year is meant,
  // so only the choice of a single payment is offered.
  const period = periodOf(schedule)
  return (
    <Part name="isChangeDate" label="history/changeDate">
      <Option name="isChangeDateSingle" label="history/changeSingle" among={among}>
        <RadioGroup
          name={fields.paymentsDateSingle}
          labelText={<Text k="periodicPayment/whichPayment" />}
          items={planned}
          validate={needsDate}
        />
        <LabeledField
          name={fields.dateSingle}
          labelText="periodicPayment/newDate"
          tipText={localize('history/dateFormatDMY')}
          startDate={firstOpenDay()}
          validate={mandatory}
          required
        />
      </Option>
      {period && (
        <>
          <Option name="isChangeDateFew" label="history/changeFew" among={among}>
            <CheckboxListField name={fields.paymentsDateFew} items={planned} />
            <NewDayField name={fields.dateFew} isYear={period.isYear} />
          </Option>
          <Option name="isChangeDateAll" label="history/changeAll" among={among}>
            <CheckboxListField
              name={fields.paymentsDateAll}
              labelText="periodicPayment/whichDays"
              items={period.days.map(({ key, label }) => ({ value: key, label }))}
            />
            {period.days
              .filter(({ key }) => moving?.includes(key))
              .map(({ field, label }) => (
                <NewDayField key={field} name={anyField(`dateAll.${field}`)} isYear={period.isYear} insteadOf={label} />
              ))}
          </Option>
        </>
      )}
    </Part>
  )
}

function DeletePart({ schedule: { payments = [] } }: OfSchedule) {
  const among = ['isDeleteFew', 'isDeleteAll'] as const
  // Uses `isDeletable`, the same test as the list of payments, rather than taking every planned
  // one.
  const items = itemsOf(payments.filter(isDeletable))
  // With nothing to delete the expression is false, which React draws as nothing, so the choice to
  // delete all goes as well.
  return (
    items.length > 0 && (
      <Part name="isDelete" label="history/delete">
        <Option name="isDeleteFew" label="history/deleteFew" among={among}>
          <CheckboxListField name={fields.paymentsDeleteFew} items={items} />
        </Option>
        <Option name="isDeleteAll" label="history/deleteAll" among={among} />
      </Part>
    )
  )
}

/** Changes sums and dates of planned payments and deletes some, all in one document. */
export function PeriodicPaymentChangeForm({ data }: OperationPageProps) {
  const schedule = useOwnSchedule(data)
  const pageParams = useSelector(({ modal }) => modal.pageParams)
  // Without `actions` both flags are undefined, and the form offers deletion only.
  const { canEditSum, canEditDate } = schedule.actions ?? {}
  const submit = (values: Partial<ChangeValues>) => {
    // A clash stops the submit before anything is sent; the customer gets an alert and can correct
    // the values.
    const clash = clashOf(values, schedule)
    if (clash) return popupService.showAlert({ title: localize('popup/error'), text: localize(clash) })
    return paymentCalendarActions.changePayment(changeOf(values, schedule), schedule)
  }
  // The initial values are worked out anew on each render, so they follow a schedule that has been
  // read again.
  return (
    <SchedulePage title="history/changePayments">
      <BoundForm
        form={changeForm}
        className="ryx-form"
        initialValues={initialValuesOf(schedule, pageParams)}
        enableReinitialize
        onSubmit={submit}
      >
        {canEditSum && <AmountPart schedule={schedule} />}
        {canEditDate && <DatePart schedule={schedule} />}
        <DeletePart schedule={schedule} />
        <SubmitButton>
          <Text k="common/change" />
        </SubmitButton>
      </BoundForm>
    </SchedulePage>
  )
}
