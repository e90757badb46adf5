import { useSelector } from '@/core/store/hooks'
import { historyPeriods } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { LabeledField } from '@/forms/dates/LabeledField'
import type { Form } from '@/forms/state/declareForm'
import { useForm } from '@/forms/state/useForm'
import { type Day, todayDay } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { FilterSection } from './ListFilter'
import { type Period, periodUntilToday } from './operationsFilter'

interface PeriodSectionProps {
  readonly form: Form<Period>
  readonly presets?: readonly (typeof historyPeriods)[number][]
  /** The labels of the two days. */
  readonly labels?: readonly [start: TextKey, end: TextKey]
  /** The day on which the presets end, if that isn't the device's. */
  readonly today?: (() => Day) | undefined
}

const usualLabels = ['history/dateFrom', 'history/dateTo'] as const
const byKey = { titleLocResKey: 'name' } as const

/** The first and the last day of a list, and preset periods that fill both. */
export function PeriodSection({
  form,
  presets = historyPeriods,
  labels = usualLabels,
  today = todayDay,
}: PeriodSectionProps) {
  const { dateStart, dateEnd } = useSelector(form.values)
  const { changeAll } = useForm(form)
  const periods = presets.map(({ id, name }) => ({ id, name, ...periodUntilToday(id, today()) }))
  // A period is judged when it is whole.
  const isWhole = Boolean(dateStart && dateEnd)
  const chosen = periods.find(period => period.dateStart === dateStart && period.dateEnd === dateEnd)
  return (
    <FilterSection title="history/title/datePeriod">
      <div className="ryx-filter-window__dates">
        <LabeledField name={form.fields.dateStart} labelText={labels[0]} validateOnChange={isWhole} />
        <LabeledField name={form.fields.dateEnd} labelText={labels[1]} validateOnChange={isWhole} />
      </div>
      <LinkPicker
        items={periods}
        itemsMap={byKey}
        value={chosen?.id}
        onPick={id => changeAll(periodUntilToday(String(id), today()))}
        onClear={() => changeAll({ dateStart: null, dateEnd: null })}
      />
    </FilterSection>
  )
}
