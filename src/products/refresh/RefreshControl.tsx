/*
 * Draws the refresh button with its countdown. The countdown is also available as a hook, for
 * pages that show it without the button.
 */
import { useSelector } from '@/core/store/hooks'
import { formatSecondsToMinutesSeconds } from '@/i18n/dates/durations'
import { ConnectedLoader, isLoading } from '@/ui/refresh/RefreshButton'
import type { RefreshState } from './refreshState'
import './RefreshControl.css'

interface RefreshControlProps {
  readonly state: RefreshState
  readonly onRefresh: () => void
}

/** The time until newer figures can be fetched, such as "00:41"; nothing while they are loading. */
export function useRefreshTime({ updateDisabledTimer }: RefreshState) {
  // The selector has to come first: behind `updateDisabledTimer <= 0` it would be skipped in some
  // renders, and hooks must run in the same order each time.
  const isHidden = useSelector(isLoading) || updateDisabledTimer <= 0
  if (isHidden) return undefined
  return (
    <span className="ryx-updater__timer" role="timer">
      {formatSecondsToMinutesSeconds(updateDisabledTimer)}
    </span>
  )
}

/**
 * The button stays disabled for the whole countdown as well as during a fetch.
 */
export const RefreshControl = ({ state, onRefresh }: RefreshControlProps) => (
  <span className="ryx-updater">
    {useRefreshTime(state)}
    <ConnectedLoader disabled={state.isFetching || state.updateDisabledTimer > 0} onClick={onRefresh} />
  </span>
)
