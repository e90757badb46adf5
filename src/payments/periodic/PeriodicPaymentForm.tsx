/*
 * Edits a schedule inside the window: dates, period, smallest sum, what happens when money is
 * lacking, and a name. Fields write to the store at once, so closing and saving work on the same
 * state that the fields show. Submitting first asks whether the name is taken, then reads the
 * schedule again and saves it if it is still the one that was checked. Text that isn't a fitting
 * date is the exception: it lives in the date field's local state.
 */
import { type FormEvent, useId, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { wrongDate } from '@/forms/dates/dateTexts'
import { InputDate } from '@/forms/dates/InputDate'
import { MaskedInput } from '@/forms/fields/MaskedInput'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { AmountInput } from '@/forms/money/AmountInput'
import { readDay } from '@/i18n/dates/days'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { ModalButtons } from '@/ui/modal/DialogModal'
import { PeriodFields } from './PeriodFields'
import { checkValid, dateRanges, isNameTaken } from './scheduleRules'
import { periodicPaymentActions as actions, type Schedule, selectSchedule } from './scheduleSlice'

interface FieldsProps {
  readonly id: string
  readonly schedule: Schedule
}

interface DateFieldProps extends FieldsProps {
  readonly name: 'startDate' | 'endDate'
  readonly bounds: ReturnType<typeof dateRanges>['start' | 'end']
}

const setDate = { startDate: actions.setBeginningDate, endDate: actions.setEndDate } as const

/** A schedule has only dates within its bounds. Any other text stays in the field. */
function DateField({ id, schedule, name, bounds }: DateFieldProps) {
  const translate = useTranslator()
  // Holds the rejected text, so that the customer can see and correct it while the schedule has no
  // date.
  const [misfit, setMisfit] = useState<string | null>(null)
  // The stored date takes precedence; the rejected text shows when that date is empty.
  const value = schedule[name] || misfit
  const change = (date: string | null) => {
    // Suppose a valid date is changed to one outside the bounds: the text moves to `misfit`, the
    // stored date becomes an empty string and the error appears. A fitting date clears `misfit`
    // and is stored in the form `readDay` gives.
    const isWrong = wrongDate(date, bounds) !== undefined
    setMisfit(isWrong ? date : null)
    setDate[name]({ id, value: isWrong ? '' : (readDay(date) ?? '') })
  }
  return (
    <FieldFrame
      labelText={`periodicPayment/${name}`}
      meta={{ error: wrongDate(misfit, bounds), touched: true }}
      isDirt={Boolean(value)}
      required
    >
      <InputDate {...bounds} value={value} placeholder={translate('periodicPayment/notSet')} onChange={change} />
    </FieldFrame>
  )
}

function Dates({ id, schedule }: FieldsProps) {
  // The bounds are worked out from the current schedule on each render, so a change to it can move
  // them.
  const { start, end } = dateRanges(schedule, useSelector(selectData(dataIds.CONFIGS)).periodTransfer)
  return (
    <div className="ryx-schedule__dates">
      <DateField id={id} schedule={schedule} name="startDate" bounds={start} />
      <DateField id={id} schedule={schedule} name="endDate" bounds={end} />
    </div>
  )
}

function LackOfMoney({ id, schedule: { lackMoneyCancel, repeatPeriod } }: FieldsProps) {
  const translate = useTranslator()
  const repeat = (
    <span className="ryx-schedule__repeat">
      <Text k="periodicPayment/repeatPeriod" />
      <input
        className="ryx-schedule__days"
        aria-label={`${translate('periodicPayment/repeatPeriod')}, ${translate('periodicPayment/days')}`}
        inputMode="numeric"
        value={repeatPeriod ?? ''}
        onChange={({ target: { value } }) => {
          // Takes up to two digits or an empty field: "7" and "14" are stored, "100" and "1a" are
          // not. As the input is controlled, a refused keystroke leaves the old value on screen.
          if (/^\d{0,2}$/.test(value)) actions.setFailRepeatPeriod({ id, value })
        }}
      />
      <Text k="periodicPayment/days" />
    </span>
  )
  // The selected option is derived from `lackMoneyCancel`, so anything but a true value shows as
  // repeating.
  return (
    <RadioGroup
      labelText="periodicPayment/moneyLack"
      items={[
        { code: 'repeat', label: repeat },
        { code: 'cancel', label: <Text k="periodicPayment/lackMoneyCancel" /> },
      ]}
      value={lackMoneyCancel ? 'cancel' : 'repeat'}
      onPick={code => (code === 'cancel' ? actions.setLackMoneyCancel({ id }) : actions.setLackMoneyRepeat({ id }))}
      required
    />
  )
}

interface PeriodicPaymentFormProps {
  readonly id: string
  readonly currency: string | undefined
}

/** Edits the schedule of one payment form. */
export function PeriodicPaymentForm({ id, currency }: PeriodicPaymentFormProps) {
  const translate = useTranslator()
  const schedule = useSelector(state => selectSchedule(state, id))
  const note = useSelector(selectData(dataIds.CONFIGS)).periodTransfer?.periodicPaymentFormText
  const [isChecking, setChecking] = useState(false)
  const nameId = useId()
  const { paymentName, minAmount } = schedule

  // Checks the name on submit and saves the schedule if the name is free. The wait in between is
  // the delicate part, since the store can change meanwhile.
  async function submitForm(event: FormEvent) {
    event.preventDefault()
    // This form is inside the payment's own form, which must not be sent.
    event.stopPropagation()
    setChecking(true)
    // Three outcomes: true for a taken name, false for a free one, undefined when the request
    // failed. Catching here also makes sure the busy state is ended after a failure.
    const isTaken = await isNameTaken(paymentName).catch(() => undefined)
    setChecking(false)
    // `schedule` still holds the values from the render in which the form was submitted, so the
    // current ones are read from the store.
    const now = selectSchedule(getState(), id)
    // The answer is dropped if it no longer fits. If "Rent" was checked and the name became "Rent
    // 2" during the wait, nothing is saved, because the answer says nothing about the new name.
    // The same goes for a closed window or a schedule that has become invalid.
    if (isTaken === undefined || !now.isOpen || now.paymentName !== paymentName || !checkValid(now)) return
    if (!isTaken) return actions.saveCurrentData({ id })
    const text = localize('periodicPayment/duplicateName', paymentName)
    // The window stays open after the alert, and the name field gets the focus so that another
    // name can be typed.
    await popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text })
    // The alert first returns the focus to where it was.
    setTimeout(() => document.getElementById(nameId)?.focus())
  }

  // `noValidate` turns off the browser's own messages; `checkValid` decides whether the button can
  // be pressed.
  return (
    <form className="ryx-form" noValidate onSubmit={submitForm}>
      <Dates id={id} schedule={schedule} />
      <PeriodFields id={id} schedule={schedule} />
      <FieldFrame labelText="periodicPayment/makePaymentMinMoneyAmount" isDirt={Boolean(minAmount)}>
        <AmountInput
          value={minAmount}
          rightIcon={currency}
          placeholder={translate('periodicPayment/minAmountPlaceholder')}
          onChange={value => actions.setPaymentMinAmount({ id, value: value || null })}
        />
      </FieldFrame>
      <LackOfMoney id={id} schedule={schedule} />
      <FieldFrame labelHtmlFor={nameId} labelText="periodicPayment/name" isDirt={Boolean(paymentName)} required>
        <MaskedInput
          value={paymentName}
          maxLength={254}
          placeholder={translate('periodicPayment/enterName')}
          onChange={value => actions.setPaymentName({ id, value })}
        />
      </FieldFrame>
      {note && <p className="ryx-schedule__note">{note}</p>}
      <ModalButtons>
        <Button type="submit" disabled={!checkValid(schedule)} isBusy={isChecking}>
          <Text k="periodicPayment/ok" />
        </Button>
      </ModalButtons>
    </form>
  )
}
