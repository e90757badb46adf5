import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import type { ProductOperations } from './useProductOperations'

interface PeriodHintsProps {
  readonly operations: ProductOperations
  /** The date fields, which would show their own errors, are hidden. */
  readonly areDatesHidden?: boolean
}

/** Tells why the list below can't be read for the chosen period or is incomplete. */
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
