/*
 * Draws a single row that leads to the analytics page, and holds back its link and arrow until the
 * operations are there or the customer has no service to read them with.
 */
import { dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { AnalyticsIcon } from '@/icons/payments/AnalyticsIcon'
import { rowTile } from '@/icons/tiles/tile'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { ListRow } from '@/ui/list/ListRow'
import './operationBlocks.css'

const picture = rowTile(AnalyticsIcon)

/** A link to the analysis of the customer's spending. */
export function AnalyticsLinkBlock({ operations }: { readonly operations: DataSlot | undefined }) {
  // Without the service the operations are never read here.
  const hasHistory = useSelector(selectData(dataIds.USER_SERVICES)).operationHistoryService
  if (!operations) return null
  // Waiting for FETCHED without the history service would leave the row without its link. With the
  // service, any other status, a failed fetch included, still shows the row but leads nowhere.
  const isReady = operations.status === fetchStatuses.FETCHED || !hasHistory
  return (
    <HeaderBlock>
      <ul>
        <ListRow
          picture={picture}
          title={<Text k="main/analyticsOperations" />}
          text={<Text k="main/analyticsOperations/note" />}
          sum={isReady && <ChevronRightIcon width={20} className="ryx-operation-block__arrow" />}
          to={isReady ? '/analytics' : undefined}
        />
      </ul>
    </HeaderBlock>
  )
}
