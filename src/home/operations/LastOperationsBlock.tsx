/*
 * Lists the last operations under a title that leads to the whole history, with a button to read
 * them again. The list gets a slot whose status may be adjusted, while the title and the button go
 * by the true one, so during a refresh the rows stay, the button is busy and the title has no
 * link.
 */
import type { DataSlot } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { OperationDocument } from '@/documents/operationRecords'
import { combineOperations } from '@/history/helpers/operationDates'
import { CustomOperationHistoryItem } from '@/history/items/CustomOperationHistoryItem'
import { selectOwnProducts } from '@/history/items/useOwnProducts'
import { Text } from '@/i18n/localize'
import { BlockTitle } from '@/ui/blocks/BlockTitle'
import { ListComponent } from '@/ui/list/ListComponent'
import { RefreshButton } from '@/ui/refresh/RefreshButton'

interface LastOperationsBlockProps {
  readonly operations: DataSlot<readonly OperationDocument[]> | undefined
  readonly refresh: () => void
}

/** The last operations, with a link to the whole history. */
export function LastOperationsBlock({ operations, refresh }: LastOperationsBlockProps) {
  const products = useSelector(selectOwnProducts)
  if (!operations) return null
  const isFetched = operations.status === fetchStatuses.FETCHED
  // The known operations stay visible while newer ones are loading.
  const isRefreshed = operations.status === fetchStatuses.FETCHING && operations.data.length > 0
  // With five known operations, FETCHING becomes FETCHED in a copy, and the store's slot stays as
  // it is. With none, the status is passed on unchanged, as is a failure.
  const shown = isRefreshed ? { ...operations, status: fetchStatuses.FETCHED } : operations
  return (
    <ListComponent
      items={combineOperations(shown)}
      itemComponent={CustomOperationHistoryItem}
      itemProps={{ products }}
      processorType="operations"
      textResource={{
        header: <BlockTitle k="main/lastOperations" to={isFetched ? '/operations' : undefined} />,
        empty: <Text k="transactions/notFound" />,
      }}
      link={<RefreshButton onClick={refresh} isBusy={operations.status === fetchStatuses.FETCHING} />}
      onReload={refresh}
    />
  )
}
