import type { ReactNode } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow } from '@/core/store/hooks'
import { newLines } from '@/core/utils/lines'
import { useReconnect } from '@/core/utils/useReconnect'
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
  /** Texts that replace the usual ones. */
  readonly textResource?: { readonly error?: ReactNode; readonly timeout?: ReactNode } | undefined
  readonly onReload?: (() => void) | undefined
}

/** Says that data could not be fetched. If there is `onReload`, a button tries again, and so does the returning line. */
export function FetchFailure({ error, textResource, onReload }: FetchFailureProps) {
  const isTimeout = getDescendantProp('type', error) === 'timeout'
  const own = isTimeout ? textResource?.timeout : textResource?.error
  const usual = localize.lines(isTimeout ? 'common/timeoutError' : 'common/dataFetchError')
  useReconnect(() => onReload?.())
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
  /** The skeleton that is shown while loading; all but a form's on narrow pages only. */
  readonly processorType?: SkeletonKind | undefined
  readonly children: ReactNode
}

/**
 * Shows the fetched data, a loader or the failure. Data with a `lastModified` stays on screen while it is
 * refreshed, and after a refresh that fails.
 */
export function FetchStatusView({ state = {}, processorType, children, ...failure }: FetchStatusViewProps) {
  const isNarrow = useIsNarrow()
  if (state.lastModified) return children
  switch (state.status) {
    case fetchStatuses.NOT_FETCHED:
    case fetchStatuses.FETCHING:
      return processorType && (isNarrow || processorType === 'form') ? (
        <DataSkeleton kind={processorType} />
      ) : (
        <Loader />
      )
    case fetchStatuses.FETCH_ERROR:
      return <FetchFailure {...failure} error={state.error} />
    default:
      return children
  }
}
