/*
 * Edits a loan's repayment schedule as two lists, one for the main debt and one for the interest,
 * each with a dialog for adding a payment. Both lists work on a single array owned by the parent:
 * a list filters out its own kind for display, but hands the whole array back through onChange
 * after adding or removing. Nothing is stored here except whether a dialog is open, so a change
 * becomes visible when the parent passes the new array down.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { loanPaymentTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import type { LoanPayment } from '@/documents/operationRecords'
import { LabeledField } from '@/forms/dates/LabeledField'
import { CurrencyAmountInput } from '@/forms/money/CurrencyAmountInput'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { check } from '@/forms/validation/check'
import { amount, dateAlreadyExists, dateMoreThan, mandatoryHelper } from '@/forms/validation/validators'
import { readDay } from '@/i18n/dates/days'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import './loanSchedule.css'

interface ScheduleProps {
  readonly currencyIso: string | undefined
  /** Payments of both kinds. */
  readonly payments: readonly LoanPayment[]
  /**
   * Receives the complete new array with both kinds in it, never just the kind that was edited.
   */
  readonly onChange: (payments: readonly LoanPayment[]) => void
}

/**
 * Both values are the form's strings; the date is parsed only when the payment is added.
 */
type NewPayment = Readonly<Record<'paymentDate' | 'paymentAmount', string>>

/**
 * The order here is the order of the sections on the page. The type is written into each new
 * payment and is also what the filter compares.
 */
const kinds = [
  { type: loanPaymentTypes.MAIN_DEBT, title: 'payments/loanMainDebtPayments', add: 'payments/addScheduleMainDebt' },
  {
    type: loanPaymentTypes.PERCENTS,
    title: 'payments/loanInterestPayments',
    add: 'payments/addSchedulePercentAccount',
  },
] as const

/**
 * Declared once for the module, so both dialogs work with the same form name and fields.
 */
const addForm = declareForm<NewPayment>('AddLoanPaymentForm')
/**
 * Depends on no props, so it is built once, unlike the date check, which needs today's date and
 * the payments already listed.
 */
const checkAmount = check(mandatoryHelper('payments/amountEmpty'), {
  handler: amount,
  message: 'payments/amountInvalid',
})

/**
 * Unlike in ScheduleProps, the payments given here are of one kind only, since LoanPaymentList
 * passes its filtered list.
 */
interface AddFormProps extends Omit<ScheduleProps, 'onChange'> {
  readonly onAdd: (payment: Partial<NewPayment>) => void
}

function AddLoanPaymentForm({ currencyIso, payments, onAdd }: AddFormProps) {
  // Made anew on each render to follow the clock and the list. Duplicates are sought within one
  // kind, so a main debt payment and an interest payment may share a day, but two of the same kind
  // may not.
  const checkDate = check(
    { handler: dateMoreThan, date: new Date(), message: 'transactions/DateCannotBeLessThanToday' },
    { handler: dateAlreadyExists, data: payments, message: 'transactions/dateAlreadyExists' },
    mandatoryHelper('transactions/typeDateInFuture'),
  )
  return (
    <BoundForm form={addForm} className="ryx-loan-schedule" onSubmit={onAdd}>
      <LabeledField name={addForm.fields.paymentDate} labelText="credits/calc/payDates" validate={checkDate} required />
      <CurrencyAmountInput
        name={addForm.fields.paymentAmount}
        labelText="credits/calc/list/sum"
        placeholderText="common/enterAmount"
        currencies={useSelector(selectData(dataIds.CURRENCIES))}
        amountCurrency={currencyIso}
        rightIcon={currencyIso}
        validate={checkAmount}
        required
      />
      <ModalButtons>
        <SubmitButton>
          <Text k="payments/addPayment" />
        </SubmitButton>
      </ModalButtons>
    </BoundForm>
  )
}

function LoanPaymentList({
  kind,
  currencyIso,
  payments,
  onChange,
}: ScheduleProps & { readonly kind: (typeof kinds)[number] }) {
  const [isAdding, setAdding] = useState(false)
  const translate = useTranslator()
  // Filtering keeps the order of the full array and the very same objects. Removal relies on the
  // second, as it finds a payment by identity.
  const own = payments.filter(({ type }) => type === kind.type)

  // The form hands over partial values, hence the default for the amount.
  const add = ({ paymentDate, paymentAmount = '' }: Partial<NewPayment>) => {
    const day = readDay(paymentDate)
    // A date that can't be read adds nothing and leaves the dialog open.
    if (!day) return
    const added = { id: Date.now(), type: kind.type, paymentDate: day, paymentAmount }
    // toSorted copies, so the parent's array isn't mutated. Days are compared as text, which is
    // chronological when the year comes first: 2030-02-01 sorts before 2030-10-01. The kinds end
    // up mixed by date, and each list filters its own out again.
    onChange([...payments, added].toSorted((one, other) => one.paymentDate.localeCompare(other.paymentDate)))
    setAdding(false)
  }
  const remove = async (payment: LoanPayment) => {
    const question = {
      title: localize('payments/deletePaymentSchedule'),
      text: localize('payments/deletePaymentScheduleConfirm'),
      confirm: localize('common/delete'),
    }
    // The array changes only after a yes. Filtering the full array rather than the displayed one
    // keeps the payments of the other kind.
    if (await popupService.askYesOrNo(question)) onChange(payments.filter(one => one !== payment))
  }
  return (
    <section className="ryx-loan-schedule">
      <strong>
        <Text k={kind.title} />
      </strong>
      {own.map(payment => (
        <div key={payment.paymentDate} className="ryx-loan-schedule__row">
          <span>{serverDate(payment.paymentDate)}</span>
          <span>{getFormattedAmount(payment.paymentAmount, { currencyIso })}</span>
          <Button
            classModifiers="third"
            aria-label={translate('payments/deletePaymentSchedule')}
            onClick={() => remove(payment)}
          >
            <CloseIcon width={20} />
          </Button>
        </div>
      ))}
      <Button classModifiers="second" onClick={() => setAdding(true)}>
        <Text k={kind.add} />
      </Button>
      <DialogModal open={isAdding} onClose={() => setAdding(false)} title={<Text k={kind.title} />}>
        <AddLoanPaymentForm currencyIso={currencyIso} payments={own} onAdd={add} />
      </DialogModal>
    </section>
  )
}

/**
 * Each list gets the full schedule and narrows it by its own kind.
 */
export const LoanPaymentScheduleEditor = (schedule: ScheduleProps) =>
  kinds.map(kind => <LoanPaymentList key={kind.type} kind={kind} {...schedule} />)
