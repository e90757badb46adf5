import type { DataSlot } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { BlockTitle } from './BlockTitle'

/** The way to what the customer spends his money on. */
export const AnalyticsLinkBlock = ({ operations }: { readonly operations: DataSlot | undefined }) =>
  operations && (
    <HeaderBlock
      className="ryx-operation-block--link"
      header={
        <BlockTitle
          k="main/analyticsOperations"
          to={operations.status === fetchStatuses.FETCHED ? '/analytics' : undefined}
        />
      }
    />
  )
