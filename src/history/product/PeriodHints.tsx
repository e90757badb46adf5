import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import type { ProductOperations } from './useProductOperations'

interface PeriodHintsProps {
  readonly operations: ProductOperations
  /** The field that would say what is wrong with them is out of sight. */
  readonly areDatesHidden?: boolean
}

/** Why the list below is not that of the period, or not all of it. */
export function PeriodHints({ operations: { isAllowed, isValid, entry }, areDatesHidden }: PeriodHintsProps) {
  const { operationHistory } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <>
      {!isAllowed && (
        <p className="ryx-list-filter__hint" role="alert">
          <Text k="history/hint/maxPeriod" args={[operationHistory?.maxPeriod ?? 0]} />
        </p>
      )}
      {!isValid && areDatesHidden && (
        <p className="ryx-list-filter__hint" role="alert">
          <Text k="history/dateEndValidation" />
        </p>
      )}
      {entry.onTimeout && operationHistory?.errorMsg && (
        <p className="ryx-list-filter__hint" role="status">
          {operationHistory.errorMsg}
        </p>
      )}
    </>
  )
}
