/*
 * Offers two shortcuts to a filter: chips for a set of ids, and a button that opens a dialog for
 * the period. The chips keep no choice of their own; they show the ids they are given and report
 * each new set to the caller. The period dialog has a draft in the filter's form, apart from the
 * applied values: a preset is applied straight from its id, custom days are read from the form on
 * submit, and closing resets the form.
 */
import { useState } from 'react'
import type { historyPeriods } from '@/documents/historyFilters'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { useForm } from '@/forms/state/useForm'
import { type Day, todayDay } from '@/i18n/dates/days'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import { type Period, periodUntilToday } from './operationsFilter'
import type { AppliedFilter } from './useListFilter'

interface QuickChoicesProps<Id extends string> {
  readonly label: TextKey
  readonly options: readonly { readonly id: Id; readonly name: TextKey }[]
  readonly chosen: readonly Id[]
  readonly onChoose: (ids: readonly Id[]) => void
}

/** All or some kinds of entries, each choice applied at once. */
export function QuickChoices<Id extends string>({ label, options, chosen, onChoose }: QuickChoicesProps<Id>) {
  const translate = useTranslator()
  // With ['a', 'b'] chosen, picking 'a' reports ['b'] and picking 'c' reports ['a', 'b', 'c'].
  // Removing the last id reports an empty list, which is shown as the "all" chip.
  const toggle = (id: Id) => onChoose(chosen.includes(id) ? chosen.filter(other => other !== id) : [...chosen, id])
  const items = [
    { code: 'all', label: <Text k="history/all" />, pick: () => onChoose([]) },
    ...options.map(({ id, name }) => ({ code: id, label: <Text k={name} />, pick: () => toggle(id) })),
  ]
  return (
    <Chips
      aria-label={translate(label)}
      items={items}
      value={chosen.length > 0 ? chosen : 'all'}
      onPick={({ pick }) => pick()}
    />
  )
}

const wholeTime = { id: 'wholeTime', name: 'history/filter/wholeTime' } as const

interface QuickPeriodProps<Values extends Period> {
  readonly filter: AppliedFilter<Values>
  readonly presets: readonly (typeof historyPeriods)[number][]
  /** The list always has a period. */
  readonly isRequired?: boolean
  /** The day on which the presets end, if that isn't the device's. */
  readonly today?: (() => Day) | undefined
}

/** Chooses a period in two taps. */
export function QuickPeriod<Values extends Period>({
  filter,
  presets,
  isRequired = false,
  today = todayDay,
}: QuickPeriodProps<Values>) {
  const { valid, reset } = useForm(filter.form)
  const [isOpen, setOpen] = useState(false)
  const hasPeriod = Boolean(filter.applied.dateStart || filter.applied.dateEnd)
  // The entry that clears the period appears only while there is a period to clear and the list
  // may go without one.
  const items: readonly { readonly id: string; readonly name: TextKey }[] =
    hasPeriod && !isRequired ? [wholeTime, ...presets] : presets
  // Missing days become null, so an empty object clears the period, while the other applied values
  // are carried over.
  const apply = ({ dateStart = null, dateEnd = null }: Partial<Period>) =>
    filter.apply({ ...filter.applied, dateStart, dateEnd })
  return (
    <>
      <button type="button" aria-haspopup="dialog" className="ryx-chips__chip" onClick={() => setOpen(true)}>
        <Text k="history/title/datePeriod" />
      </button>
      <PeriodPicker
        opened={isOpen}
        hasPeriodBtnModal
        items={items}
        itemsMap={{ titleLocResKey: 'name' }}
        invalid={!valid}
        onPick={id => apply(id === wholeTime.id ? {} : periodUntilToday(id, today()))}
        onAfterSubmit={() => {
          setOpen(false)
          apply(filter.form.values())
        }}
        onClose={() => {
          setOpen(false)
          reset()
        }}
      />
    </>
  )
}
