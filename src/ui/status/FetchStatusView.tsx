import type { ReactNode } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow } from '@/core/store/hooks'
import { newLines } from '@/core/utils/lines'
import { getDescendantProp } from '@/core/utils/values'
import { localize, Text } from '@/i18n/localize'
import { Button } from '../button/Button'
import { InfoText } from '../loader/InfoText'
import { Loader } from '../loader/Loader'
import { DataSkeleton, type SkeletonKind } from './DataSkeleton'
import './FetchStatusView.css'

/** A slot of shared data or any other record of a fetch. */
export interface FetchState {
  readonly status?: FetchStatus | undefined
  readonly error?: unknown
  readonly lastModified?: number | undefined
}

interface FetchFailureProps {
  readonly error?: unknown
  /** Own words in place of the usual ones. */
  readonly textResource?: { readonly error?: ReactNode; readonly timeout?: ReactNode } | undefined
  readonly onReload?: (() => void) | undefined
}

/** Says that data could not be read, with a way to try again where there is one. */
export function FetchFailure({ error, textResource, onReload }: FetchFailureProps) {
  const isTimeout = getDescendantProp('type', error) === 'timeout'
  const own = isTimeout ? textResource?.timeout : textResource?.error
  const usual = localize.lines(isTimeout ? 'common/timeoutError' : 'common/dataFetchError')
  const text = navigator.onLine ? (own ?? usual) : localize('app/noConnection/title')
  return (
    <div className="ryx-fetch-failure" role="alert">
      <InfoText>{typeof text === 'string' ? newLines(text) : text}</InfoText>
      {onReload && (
        <Button classModifiers={['second', 'supplemental']} onClick={onReload}>
          <Text k="common/reload" />
        </Button>
      )}
    </div>
  )
}

interface FetchStatusViewProps extends Omit<FetchFailureProps, 'error'> {
  readonly state: FetchState | undefined
  /** The shape that holds the place of the data on a narrow page. */
  readonly processorType?: SkeletonKind | undefined
  readonly children: ReactNode
}

/**
 * Shows what was fetched, or how the fetch stands. Data that bear their time stay on screen while they are
 * refreshed, and when that fails.
 */
export function FetchStatusView({ state = {}, processorType, children, ...failure }: FetchStatusViewProps) {
  const isNarrow = useIsNarrow()
  if (state.lastModified) return children
  switch (state.status) {
    case fetchStatuses.NOT_FETCHED:
    case fetchStatuses.FETCHING:
      return isNarrow && processorType ? <DataSkeleton kind={processorType} /> : <Loader />
    case fetchStatuses.FETCH_ERROR:
      return <FetchFailure {...failure} error={state.error} />
    default:
      return children
  }
}
