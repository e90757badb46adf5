/*
 * Offers preset periods and, if wanted, two date fields bound by name to the surrounding form.
 * Nothing is remembered here: the marked preset is derived from `period`, and a pick is reported
 * through `onPick`, whose owner must write both dates back.
 */
import { historyPeriods } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { LabeledField } from '@/forms/dates/LabeledField'
import { anyField } from '@/forms/state/declareForm'
import { type Period, periodUntilToday } from './operationsFilter'
import './filters.css'

interface PeriodFieldsProps {
  /** The period in the surrounding form. */
  readonly period: Partial<Period>
  readonly onPick: (period: Period) => void
  readonly presets?: readonly (typeof historyPeriods)[number][]
  readonly withDates?: boolean
}

const byKey = { titleLocResKey: 'name' } as const

/** Fields for the first and the last day, and preset periods that fill both. */
export function PeriodFields({ period, onPick, presets = historyPeriods, withDates = true }: PeriodFieldsProps) {
  const periods = presets.map(({ id, name }) => ({ id, name, ...periodUntilToday(id) }))
  // A preset is recognised by its dates, so the same dates typed by hand mark it too. Both strings
  // must match exactly; if two presets give equal dates, the first one is marked.
  const chosen = periods.find(({ dateStart, dateEnd }) => dateStart === period.dateStart && dateEnd === period.dateEnd)
  return (
    <>
      {withDates && (
        <div className="ryx-filter-panel__dates">
          <LabeledField name={anyField('dateStart')} labelText="history/dateFrom" validateOnChange />
          <LabeledField name={anyField('dateEnd')} labelText="history/dateTo" validateOnChange />
        </div>
      )}
      <LinkPicker
        items={periods}
        itemsMap={byKey}
        value={chosen?.id}
        onPick={id => onPick(periodUntilToday(String(id)))}
        onClear={() => onPick({ dateStart: null, dateEnd: null })}
      />
    </>
  )
}
