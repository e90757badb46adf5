import { useState } from 'react'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import { isPeriodValid, type Period } from './operationsFilter'
import { PeriodChip } from './PeriodChip'
import './filters.css'

interface ChipFiltersProps<Id extends string> {
  readonly label: TextKey
  readonly options: readonly { readonly id: Id; readonly name: TextKey }[]
  readonly chosen: readonly Id[]
  readonly onChoose: (ids: readonly Id[]) => void
  readonly onAll: () => void
  /** The period in the surrounding form. */
  readonly period: Partial<Period>
  /** The period that the list uses, if the form applies later. */
  readonly appliedPeriod?: Partial<Period>
  /** Called when the sheet with the two dates closes; `isApplied` if its button was tapped. */
  readonly onPeriodDone?: (isApplied: boolean) => void
}

/** The filter of a phone in one row: a period, and all or some kinds. */
export function ChipFilters<Id extends string>(props: ChipFiltersProps<Id>) {
  const { label, options, chosen, onChoose, onAll, period, appliedPeriod = period, onPeriodDone } = props
  const translate = useTranslator()
  const [isOpen, setOpen] = useState(false)
  const closing = (isApplied: boolean) => () => {
    setOpen(false)
    onPeriodDone?.(isApplied)
  }
  const toggle = (id: Id) => onChoose(chosen.includes(id) ? chosen.filter(other => other !== id) : [...chosen, id])
  const items = [
    { code: 'all', label: <Text k="history/all" />, pick: onAll },
    ...options.map(({ id, name }) => ({ code: id, label: <Text k={name} />, pick: () => toggle(id) })),
  ]
  return (
    <div className="ryx-chips-row ryx-chips-row--period-first">
      <PeriodChip period={appliedPeriod} onClick={() => setOpen(true)} />
      <Chips
        aria-label={translate(label)}
        items={items}
        value={chosen.length > 0 ? chosen : 'all'}
        onPick={({ pick }) => pick()}
      />
      <PeriodPicker
        opened={isOpen}
        invalid={!isPeriodValid(period)}
        onAfterSubmit={closing(true)}
        onClose={closing(false)}
      />
    </div>
  )
}
