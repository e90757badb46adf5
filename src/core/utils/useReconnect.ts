import { useEffect, useEffectEvent } from 'react'
import { onReconnect } from './onReconnect'

/** Calls back whenever the connection returns. */
export function useReconnect(callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => onReconnect(() => call()), [])
}
