import { type ReactNode, useState } from 'react'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import type { SkeletonKind } from '../status/DataSkeleton'
import { FetchStatusView } from '../status/FetchStatusView'
import { DataGapNotice } from './DataGapNotice'
import { typesThatAre } from './dataReadiness'
import { usePageData } from './useData'
import './RequireData.css'

interface RequireDataProps {
  /** Without these the screen would be wrong or useless: their failure stands in its place. */
  readonly types?: readonly DataEntry[]
  /** The screen works without these, as a picker does with some of its lists: their failure is told above it. */
  readonly optional?: readonly DataEntry[]
  /** The shape that holds the screen's place on a narrow page. */
  readonly processorType?: SkeletonKind
  readonly children: ReactNode
}

/**
 * Fetches the shared data of a page, a window or a block, and holds it back until they are there. A failure comes with
 * a button to try again. A screen that has shown stays while its data are refreshed.
 */
export function RequireData({ types = [], optional = [], processorType, children }: RequireDataProps) {
  const all = [...types, ...optional]
  usePageData(all)
  const hasFailed = useSelector(state => typesThatAre('missing', types, state).length > 0)
  const isAwaited = useSelector(state => typesThatAre('awaited', all, state).length > 0)
  const [wasShown, setShown] = useState(false)
  const isShown = !hasFailed && (wasShown || !isAwaited)
  if (isShown !== wasShown) setShown(isShown)

  if (isShown) {
    return (
      <>
        <DataGapNotice types={all} />
        {children}
      </>
    )
  }
  return (
    <div className="ryx-required-data">
      <FetchStatusView
        state={{ status: hasFailed ? fetchStatuses.FETCH_ERROR : fetchStatuses.FETCHING }}
        processorType={processorType}
        onReload={() => void fetchData(all)}
      >
        {null}
      </FetchStatusView>
    </div>
  )
}
