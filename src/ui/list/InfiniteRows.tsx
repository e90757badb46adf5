import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { Text } from '@/i18n/localize'
import { Loader } from '../loader/Loader'
import { FetchFailure } from '../status/FetchStatusView'
import { watchNearness } from './nearness'

/** The server sends histories in pages of this size. */
const pageSize = 100
/** No more entries are fetched after these. */
const mostRows = 10_000

interface InfiniteRowsProps {
  /** How many entries have been fetched, whether they are shown or not. */
  readonly fetched: number
  readonly status: FetchStatus | undefined
  /** Called to fetch the entries that follow. */
  readonly onMore: ((offset: number) => void) | undefined
  readonly children: ReactNode
}

interface EndProps {
  readonly fetched: number
  readonly onReach: (offset: number) => void
}

function End({ fetched, onReach }: EndProps) {
  const end = useRef<HTMLDivElement>(null)
  const reach = useEffectEvent(onReach)
  useEffect(() => {
    if (end.current) return watchNearness(end.current, () => reach(fetched))
  }, [fetched])
  return (
    <div ref={end}>
      <Loader themeLoader="content" />
    </div>
  )
}

/** Rows to which more are added when the customer scrolls near their end. */
export function InfiniteRows({ fetched, status, onMore, children }: InfiniteRowsProps) {
  const hasMore = onMore && fetched > 0 && fetched <= mostRows && fetched % pageSize === 0
  return (
    <>
      {children}
      {hasMore && (
        <p className="ryx-print-note">
          <Text k="common/printedStart" />
        </p>
      )}
      {hasMore && status === fetchStatuses.FETCH_ERROR && <FetchFailure onReload={() => onMore(fetched)} />}
      {hasMore && status !== fetchStatuses.FETCH_ERROR && <End fetched={fetched} onReach={onMore} />}
    </>
  )
}
