import { useEffect, useEffectEvent, useRef } from 'react'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { timer } from '@/i18n/dates/durations'
import { popupService } from '@/platform/dialogs/popupService'
import type { ProductRefreshActions, RefreshState } from './refreshState'

interface RefreshRules {
  readonly state: RefreshState
  readonly actions: ProductRefreshActions
  /** Milliseconds until the bank may be asked again. */
  readonly wait: () => number
  /** Asks the bank for its newest figures. */
  readonly refetch: () => Promise<unknown>
  /** Called when the page opens without a countdown. */
  readonly open: () => unknown
}

/**
 * Refreshes a list when the customer asks for it. If the bank can't be asked again yet, a countdown runs first, also
 * while the page is closed, and the refresh follows by itself.
 */
export function useRefresh({ state, actions, wait, refetch, open }: RefreshRules) {
  const stopCountdown = useRef<() => void>(undefined)
  const endPull = useRef<() => void>(undefined)
  const isIdle = !state.refreshButtonIsPushed && !state.isFetching && state.updateDisabledTimer <= 0

  /** Resolves at the end of the countdown, and never if the countdown is stopped. */
  const countDown = (milliseconds: number, withPopup: boolean) =>
    new Promise<void>(resolve => {
      const seconds = Math.ceil(milliseconds / 1000) + 1
      const end = Date.now() + seconds * 1000
      const popup = withPopup ? popupService.showAlert({ text: timer(seconds) }) : undefined
      actions.setRefreshButtonPushed()
      actions.setUpdateDisabledTimer(seconds)

      // Computed from the clock, since a sleeping phone misses ticks.
      const tick = () => {
        const left = Math.max(0, Math.round((end - Date.now()) / 1000))
        actions.setUpdateDisabledTimer(left)
        if (left === 0) {
          stop()
          resolve()
        } else if (popup) popupService.updatePopup(popup, { text: timer(left) })
      }
      const interval = setInterval(tick, 1000)
      const stop = () => {
        clearInterval(interval)
        if (popup) popupService.closePopup(popup)
      }
      stopCountdown.current = stop
    })

  const refresh = async (withPopup = true) => {
    const milliseconds = wait()
    if (milliseconds > 0) await countDown(milliseconds, withPopup)
    const fetching = refetch()
    actions.setRefreshButtonUnpushed()
    await fetching
  }

  /** A pull during a refresh ends with that refresh. */
  const pull = (done: () => void) => {
    if (isIdle) void refresh().finally(done)
    else endPull.current = done
  }
  useEffect(() => {
    if (!isIdle) return
    endPull.current?.()
    endPull.current = undefined
  }, [isIdle])

  const start = useEffectEvent(() => {
    if (state.refreshButtonIsPushed) void refresh(false)
    else open()
  })
  useMountEffect(() => {
    start()
    return () => {
      stopCountdown.current?.()
      actions.setUpdateDisabledTimer(0)
    }
  })

  return { refresh, pull }
}
