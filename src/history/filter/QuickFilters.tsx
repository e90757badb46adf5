import type { Dayjs } from 'dayjs'
import { useEffect, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { dateFromString } from '@/core/utils/dates'
import { operationDirectionOptions } from '@/documents/historyFilters'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { useFormValues } from '@/forms/state/formValues'
import { useForm } from '@/forms/state/useForm'
import { dayjs } from '@/i18n/dates/dayjs'
import { Text, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import { monthName } from '../helpers/operationDates'
import type { FilterForm } from './operationsFilter'
import { isPeriodAllowed, type OperationsFilterValues, offeredPeriods, periodUntilToday } from './operationsFilter'
import { filterValuesOf, type OperationsFilter } from './useOperationsFilter'
import './filters.css'

const wholeTime = { id: 'wholeTime', name: 'history/filter/wholeTime' } as const

const choices = [
  { code: 'all', label: <Text k="history/all" /> } as const,
  ...operationDirectionOptions.map(({ id, name }) => ({ code: id, label: <Text k={name} /> })),
]

/** "1–26 дек", "26 ноя – 26 дек", or one end of it. */
function shownPeriod({ dateStart, dateEnd }: OperationsFilterValues): string | undefined {
  const [start, end] = [dateStart, dateEnd].map(date => (date ? dateFromString(date) : undefined))
  const show = (day: Dayjs | undefined) => {
    if (!day) return ''
    const year = day.isSame(dayjs(), 'year') ? '' : ` ${day.year()}`
    return `${day.date()} ${monthName(day.month() + 1, true)}${year}`
  }
  if (!start && !end) return undefined
  return end && start?.isSame(end, 'month') ? `${start.date()}–${show(end)}` : `${show(start)} – ${show(end)}`.trim()
}

interface QuickFiltersProps {
  readonly form: FilterForm
  readonly filter: OperationsFilter
}

const fields = ['dateStart', 'dateEnd', 'operationType'] as const

/** One row of what customers ask for most: which way the money went, and when. */
export function QuickFilters({ form, filter }: QuickFiltersProps) {
  const values = filterValuesOf(useFormValues(form, fields))
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { valid, changeAll } = useForm(form)
  const translate = useTranslator()
  const [isOpen, setOpen] = useState(false)
  const { operationType } = values
  const isAllowed = isPeriodAllowed(values, configs)
  const period = shownPeriod(filter.applied)

  const chip = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (period) chip.current?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }, [period])

  const toggle = (code: 'all' | 'plus' | 'minus') => {
    if (code === 'all') filter.changeDirections([])
    else if (operationType.includes(code)) filter.changeDirections(operationType.filter(other => other !== code))
    else filter.changeDirections([...operationType, code])
  }
  const pickPeriod = (id: string) => {
    const picked = id === wholeTime.id ? { dateStart: null, dateEnd: null } : periodUntilToday(id)
    changeAll(picked)
    filter.apply()
  }
  return (
    <div className="ryx-quick-filters">
      <Chips
        aria-label={translate('history/title/operationMove')}
        items={choices}
        value={operationType.length > 0 ? operationType : 'all'}
        onPick={({ code }) => toggle(code)}
      >
        <button
          ref={chip}
          type="button"
          aria-haspopup="dialog"
          className={mergeModifiers('ryx-chips__chip', period && 'active')}
          onClick={() => setOpen(true)}
        >
          {period ?? <Text k="history/title/datePeriod" />}
        </button>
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
