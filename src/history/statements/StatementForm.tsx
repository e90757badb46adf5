import { type ReactNode, useLayoutEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import { historyPeriods, operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { Text, type TextLike, useTranslator } from '@/i18n/localize'
import { Chips } from '@/ui/chips/Chips'
import type { StatementKind } from './statementKinds'
import {
  datesOfRange,
  isMiniChosen,
  offersMini,
  periodErrors,
  pickDateRange,
  statementForm,
  statementPeriods,
} from './statementPeriod'
import { transactionsActions } from './transactionsSlice'
import './statements.css'

export const showFirstPage = () => transactionsActions.setOffset(0)

export function pickRange(range: string | number) {
  showFirstPage()
  pickDateRange(datesOfRange(String(range)))
}

export const rangeChoice = { items: historyPeriods, itemsMap: { titleLocResKey: 'name' } } as const

interface StatementFormProps {
  /** The longest period in days. The date fields show an error for a longer one. */
  readonly depth?: number
  /** Keeps the values of the form for the next page. */
  readonly isKept?: boolean
  /** Keeps the days that the previous page has left in the form. */
  readonly isResumed?: boolean
  readonly onSubmit: () => void
  readonly className?: string
  readonly children: ReactNode
}

/** The form for the period of a statement. It starts with the last week. */
export function StatementForm({ depth, isKept = false, isResumed = false, ...form }: StatementFormProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useLayoutEffect(() => {
    if (isResumed && statementForm.values().dateStart) return
    statementForm.change('period', 'picker')
    pickRange('thisWeek')
  }, [])
  return (
    <BoundForm
      {...form}
      form={statementForm}
      destroyOnUnmount={!isKept}
      validate={values => periodErrors(values, depth)}
    />
  )
}

interface PeriodChoiceProps {
  readonly kind: StatementKind | undefined
  readonly onPick?: () => void
}

/** Chooses between the statement of a period and the mini statement, which only cards have. */
export function PeriodChoice({ kind, onPick }: PeriodChoiceProps) {
  const translate = useTranslator()
  const isOffered = useSelector(state => offersMini(state, kind))
  const chosen = useSelector(state => (isMiniChosen(state, kind) ? 'mini' : 'picker'))
  if (!isOffered) return null
  return (
    <Chips
      aria-label={translate('transactions/cardPeriod')}
      items={statementPeriods.map(({ id, name }) => ({ code: id, label: <Text k={name} /> }))}
      value={chosen}
      onPick={({ code }) => {
        if (code === chosen) return
        statementForm.change('period', code)
        onPick?.()
      }}
    />
  )
}

export const DirectionsField = ({ labelText }: { readonly labelText?: TextLike }) => (
  <LinkPicker
    name={statementForm.fields.operationType}
    labelText={labelText}
    items={operationDirectionOptions}
    itemsMap={rangeChoice.itemsMap}
    multipleSelect
    onPick={showFirstPage}
    onClear={showFirstPage}
  />
)
