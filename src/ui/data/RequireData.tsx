import { type ReactNode, useState } from 'react'
import { selectData } from '@/core/data/dataSlice'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { SkeletonKind } from '../status/DataSkeleton'
import { FetchStatusView } from '../status/FetchStatusView'
import { DataGapNotice } from './DataGapNotice'
import { DataGap } from './dataGap'
import { typesThatAre } from './dataReadiness'
import { usePageData } from './useData'
import './RequireData.css'

interface RequireDataProps {
  /** Without these the screen would be wrong or useless: if they fail, the failure is shown instead. */
  readonly types?: readonly DataEntry[]
  /** The screen works without these, as a picker does with some of its lists: their failure is shown above it. */
  readonly optional?: readonly DataEntry[]
  /** The skeleton that is shown while loading; all but a form's on narrow pages only. */
  readonly processorType?: SkeletonKind
  readonly children: ReactNode
}

/**
 * Fetches the shared data of a page, a window or a block, and shows its content once the data is there. A failure is
 * shown with a button to try again. Content that is shown already stays while its data is refreshed.
 */
export function RequireData({ types = [], optional = [], processorType, children }: RequireDataProps) {
  const all = [...types, ...optional]
  usePageData(all)
  const failed = useSelector(state => typesThatAre('missing', types, state)[0])
  const error = useSelector(state => failed && selectData(failed, true)(state).error)
  const hasFailed = failed !== undefined
  const isAwaited = useSelector(state => typesThatAre('awaited', all, state).length > 0)
  const hasGap = useSelector(state => typesThatAre('missing', all, state).length > 0)
  const [wasShown, setShown] = useState(false)
  const isShown = !hasFailed && (wasShown || !isAwaited)
  if (isShown !== wasShown) setShown(isShown)

  if (isShown) {
    return (
      <DataGapNotice types={all}>
        <DataGap value={hasGap}>{children}</DataGap>
      </DataGapNotice>
    )
  }
  return (
    <div className="ryx-required-data">
      <FetchStatusView
        state={{ status: hasFailed ? fetchStatuses.FETCH_ERROR : fetchStatuses.FETCHING, error }}
        processorType={processorType}
        onReload={() => void fetchData(all)}
      >
        {null}
      </FetchStatusView>
    </div>
  )
}
