import { useCallback, useEffect, useState } from 'react'
import { getState } from '@/core/store/store'
import { confirmationActions } from '../confirmationSlice'
import type { ConfirmationResponse } from '../records'

const nowInSeconds = () => Math.floor(Date.now() / 1000)

/** The seconds that the code still lives, and what counts them anew after another one was sent. */
export function useCodeLife(response: ConfirmationResponse | undefined, isStopped: boolean) {
  const { timeToLive = 0, attemptsRemaining = 0 } = response?.smsInfo ?? {}
  const token = response?.confirm?.confirmToken
  const [sending, countSending] = useState(0)
  const [left, setLeft] = useState(timeToLive)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a wrong code comes with an answer too, and its life goes on
  useEffect(() => {
    if (isStopped) return
    const deadline = nowInSeconds() + timeToLive
    confirmationActions.setAttemptsRemaining(attemptsRemaining)
    setLeft(timeToLive)
    // Reckoned from the clock: late ticks don't stretch the life of a code.
    const timer = setInterval(() => {
      const rest = Math.max(0, deadline - nowInSeconds())
      setLeft(rest)
      if (rest === 0) clearInterval(timer)
    }, 1000)
    return () => clearInterval(timer)
  }, [token, sending, isStopped])

  /** An answer without a new code has the old one's life in it. */
  const restart = useCallback(() => {
    if (getState().confirmation.response?.smsInfo !== response?.smsInfo) countSending(count => count + 1)
  }, [response])

  return { left: attemptsRemaining > 0 ? left : 0, restart }
}
