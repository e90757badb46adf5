import { useCallback, useEffect, useState } from 'react'
import { getState } from '@/core/store/store'
import { confirmationActions } from '../confirmationSlice'
import type { ConfirmationResponse } from '../records'

const nowInSeconds = () => Math.floor(Date.now() / 1000)

/** The seconds until the code expires, and a function that restarts the countdown after another code was sent. */
export function useCodeLife(response: ConfirmationResponse | undefined, isStopped: boolean) {
  const { timeToLive = 0, attemptsRemaining = 0 } = response?.smsInfo ?? {}
  const token = response?.confirm?.confirmToken
  const [sending, countSending] = useState(0)
  const [left, setLeft] = useState(timeToLive)

  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer to a wrong code must not restart the countdown
  useEffect(() => {
    if (isStopped) return
    const deadline = nowInSeconds() + timeToLive
    confirmationActions.setAttemptsRemaining(attemptsRemaining)
    setLeft(timeToLive)
    // Computed from the clock, so that late ticks don't extend the countdown.
    const timer = setInterval(() => {
      const rest = Math.max(0, deadline - nowInSeconds())
      setLeft(rest)
      if (rest === 0) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [token, sending, isStopped])

  /** An answer without a new code has the same `smsInfo`: the countdown goes on. */
  const restart = useCallback(() => {
    if (getState().confirmation.response?.smsInfo !== response?.smsInfo) countSending(count => count + 1)
  }, [response])

  return { left: attemptsRemaining > 0 ? left : 0, restart }
}
