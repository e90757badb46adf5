/*
 * Connects the applied filter of a statement to the shared filter controls and keeps no state of
 * its own. The summary words and the quick choice of directions read the applied values, while the
 * period and direction sections work on the filter's form. Picking a direction calls `apply` at
 * once.
 */
import { historyPeriods, operationDirectionOptions } from '@/documents/historyFilters'
import { bankToday } from '@/i18n/bankTime'
import { DirectionSection } from '../filter/DirectionSection'
import { directionWords, periodWords } from '../filter/filterWords'
import { ListFilter } from '../filter/ListFilter'
import type { Direction, Period } from '../filter/operationsFilter'
import { PeriodSection } from '../filter/PeriodSection'
import { QuickChoices, QuickPeriod } from '../filter/QuickChoices'
import type { AppliedFilter } from '../filter/useListFilter'
import { periodErrors } from './statementPeriod'

export interface StatementFilter extends Period {
  readonly operationType: readonly Direction[]
}

const dayLabels = ['periodicPayment/startDate', 'periodicPayment/endDate'] as const

/** The filter above a statement. Another period is another statement; the directions only hide rows. */
export function StatementFilterBar({ filter }: { readonly filter: AppliedFilter<StatementFilter> }) {
  const { form, applied, apply } = filter
  // The validator passes the values alone, so `periodErrors` gets no depth here and the length of
  // a period is left to the `apply` of the filter's owner. The quick choice spreads `applied`
  // first, so new directions keep the dates that are in force.
  return (
    <ListFilter
      filter={filter}
      words={[...directionWords(applied.operationType), periodWords(applied, bankToday())]}
      validate={values => periodErrors(values)}
      quickChoices={
        <>
          <QuickPeriod filter={filter} presets={historyPeriods} today={bankToday} isRequired />
          <QuickChoices
            label="history/title/operationMove"
            options={operationDirectionOptions}
            chosen={applied.operationType}
            onChoose={operationType => apply({ ...applied, operationType })}
          />
        </>
      }
    >
      <PeriodSection form={form} labels={dayLabels} today={bankToday} />
      <DirectionSection form={form} />
    </ListFilter>
  )
}
