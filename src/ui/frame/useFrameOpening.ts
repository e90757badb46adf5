import { useRef, useState } from 'react'
import { useReconnect } from '@/core/utils/useReconnect'

/**
 * A frame that has opened without the line shows the browser's own error. With `attempt` as its key it opens anew when
 * the line returns; one that was whole keeps what was typed into it.
 */
export function useFrameOpening() {
  const [attempt, setAttempt] = useState(0)
  const isLost = useRef(false)
  useReconnect(() => {
    if (isLost.current) setAttempt(attempt + 1)
  })
  const noteLoad = () => {
    isLost.current = !navigator.onLine
  }
  return { attempt, noteLoad }
}
