/*
 * Shows a row of chips for the direction of operations and for the period, with a dialog in which
 * the period is chosen. A direction goes straight to the filter through changeDirections, while a
 * preset period is first written to the form and then applied. Custom days are applied on submit,
 * and closing the dialog calls the filter's cancel instead. The direction chips follow the form's
 * values, but the period chip follows the applied ones, so a draft in the dialog doesn't change
 * it.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { useFormValues } from '@/forms/state/formValues'
import { useForm } from '@/forms/state/useForm'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import type { FilterForm } from './operationsFilter'
import { isPeriodAllowed, offeredPeriods, periodUntilToday } from './operationsFilter'
import { PeriodChip, shownPeriod } from './PeriodChip'
import { filterValuesOf, type OperationsFilter } from './useOperationsFilter'
import './filters.css'

const wholeTime = { id: 'wholeTime', name: 'history/filter/wholeTime' } as const

const choices = [
  { code: 'all', label: <Text k="history/all" /> } as const,
  ...operationDirectionOptions.map(({ id, name }) => ({ code: id, label: <Text k={name} /> })),
]

interface QuickFiltersProps {
  readonly form: FilterForm
  readonly filter: OperationsFilter
}

/**
 * Declared outside the component, so that each render passes the same array.
 */
const fields = ['dateStart', 'dateEnd', 'operationType'] as const

/** The most used filters in one row: income or spending, and the period. */
export function QuickFilters({ form, filter }: QuickFiltersProps) {
  const values = filterValuesOf(useFormValues(form, fields))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { valid, changeAll } = useForm(form)
  const translate = useTranslator()
  const [isOpen, setOpen] = useState(false)
  const { operationType } = values
  // Judges the days in the form, not the applied ones, so the dialog can show the error before
  // anything is submitted.
  const isAllowed = isPeriodAllowed(values, configs)
  const period = shownPeriod(filter.applied)

  // With ['plus'] chosen, 'minus' makes it ['plus', 'minus'], and 'plus' again makes it [], which
  // selects the "all" chip.
  const toggle = (code: 'all' | 'plus' | 'minus') => {
    if (code === 'all') filter.changeDirections([])
    else if (operationType.includes(code)) filter.changeDirections(operationType.filter(other => other !== code))
    else filter.changeDirections([...operationType, code])
  }
  const pickPeriod = (id: string) => {
    const picked = id === wholeTime.id ? { dateStart: null, dateEnd: null } : periodUntilToday(id)
    // The form must hold the picked days before the next call, because apply is given no values
    // here.
    changeAll(picked)
    filter.apply()
  }
  return (
    <div className="ryx-chips-row">
      <Chips
        aria-label={translate('history/title/operationMove')}
        // A page about one sort of payments lists only spending.
        items={filter.part ? [] : choices}
        value={operationType.length > 0 ? operationType : 'all'}
        onPick={({ code }) => toggle(code)}
      >
        <PeriodChip period={filter.applied} onClick={() => setOpen(true)} />
      </Chips>
      <PeriodPicker
        opened={isOpen}
        hasPeriodBtnModal
        items={period ? [wholeTime, ...offeredPeriods(configs)] : offeredPeriods(configs)}
        itemsMap={{ titleLocResKey: 'name' }}
        invalid={!valid || !isAllowed}
        customErrors={isAllowed ? [] : ['history/period/error']}
        onPick={pickPeriod}
        onAfterSubmit={() => {
          setOpen(false)
          filter.apply()
        }}
        onClose={() => {
          setOpen(false)
          filter.cancel()
        }}
      />
    </div>
  )
}
