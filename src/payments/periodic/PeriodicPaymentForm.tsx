import { type FormEvent, useId, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { RadioGroup } from '@/forms/choices/RadioGroup'
import { readDay } from '@/forms/dates/calendar/days'
import { InputDate } from '@/forms/dates/InputDate'
import { MaskedInput } from '@/forms/fields/MaskedInput'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { AmountInput } from '@/forms/money/AmountInput'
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

function Dates({ id, schedule }: FieldsProps) {
  const translate = useTranslator()
  const { start, end } = dateRanges(schedule, useSelector(selectData(dataIds.CONFIGS)).periodTransfer)
  const fields = [
    ['startDate', start, actions.setBeginningDate],
    ['endDate', end, actions.setEndDate],
  ] as const
  return (
    <div className="ryx-schedule__dates">
      {fields.map(([name, range, set]) => (
        <FieldFrame key={name} labelText={`periodicPayment/${name}`} isDirt={Boolean(schedule[name])} required>
          <InputDate
            {...range}
            value={schedule[name]}
            placeholder={translate('periodicPayment/notSet')}
            onChange={date => set({ id, value: readDay(date) ?? '' })}
          />
        </FieldFrame>
      ))}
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
        maxLength={2}
        value={repeatPeriod ?? ''}
        onChange={({ target }) => actions.setFailRepeatPeriod({ id, value: target.value })}
      />
      <Text k="periodicPayment/days" />
    </span>
  )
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

  async function submitForm(event: FormEvent) {
    event.preventDefault()
    // This form is inside the payment's own form, which must not be sent.
    event.stopPropagation()
    setChecking(true)
    const isTaken = await isNameTaken(paymentName).catch(() => undefined)
    setChecking(false)
    const now = selectSchedule(getState(), id)
    if (isTaken === undefined || !now.isOpen || now.paymentName !== paymentName || !checkValid(now)) return
    if (!isTaken) return actions.saveCurrentData({ id })
    const text = localize('periodicPayment/duplicateName', paymentName)
    await popupService.showAlert({ iconType: 'error', title: localize('popup/error'), text })
    // The alert first returns the focus to where it was.
    setTimeout(() => document.getElementById(nameId)?.focus())
  }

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
