/*
 * Lets the user type a first and a last day and makes them the period of the analytics. The form
 * keeps the typed days apart from the applied period: opening copies the period in force into it,
 * and submitting writes the days back through the slice's actions and closes the picker.
 */
import { getState } from '@/core/store/store'
import { dateDiffInDays, dateFromString, dateToString } from '@/core/utils/dates'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { readDay } from '@/i18n/dates/days'
import { shownSpan } from './analyticsFilter'
import { selectApplied } from './analyticsSelectors'
import { analyticsActions } from './analyticsSlice'

interface Days {
  readonly dateStart: string | null
  readonly dateEnd: string | null
}

/** The typed days, which are used only once they are applied. */
const form = declareForm<Days>('AnalyticsPage')

/** Fills the picker with the period that the page shows. */
export function fillPeriodPicker() {
  const [from, until] = shownSpan(selectApplied(getState()))
  form.change('dateStart', dateToString(from))
  // The span ends before `until`, while the picker shows the last day that counts: an end of 1
  // February is shown as 31 January.
  form.change('dateEnd', dateToString(until.subtract(1, 'day')))
}

/**
 * One and the same day is valid for both ends, since its difference is 0. A missing day is no
 * error here but is handled when the days are applied.
 */
const validate = ({ dateStart, dateEnd }: Partial<Days>) =>
  dateStart && dateEnd && dateDiffInDays(dateFromString(dateStart), dateFromString(dateEnd)) < 0
    ? ({ dateEnd: 'history/dateEndValidation' } as const)
    : {}

function apply({ dateStart, dateEnd }: Partial<Days>) {
  const [startPeriod, endPeriod] = [readDay(dateStart), readDay(dateEnd)]
  // Half a period is not used: if either day is missing, the period filter is cleared.
  if (!startPeriod || !endPeriod) return analyticsActions.clearPeriodFilter()
  analyticsActions.setCustomPeriodFilter({ startPeriod, endPeriod, empty: false })
}

export function AnalyticsPeriodPicker({ isOpen, onClose }: { readonly isOpen: boolean; readonly onClose: () => void }) {
  const submit = useForm(form).handleSubmit(days => {
    apply(days)
    onClose()
  })
  return (
    <BoundForm form={form} validate={validate}>
      <PeriodPicker opened={isOpen} onClose={onClose} onSubmit={submit} />
    </BoundForm>
  )
}
