import { useEffect, useEffectEvent } from 'react'
import { onReset } from '../store/reset'

/** One payment changes several products, and each is announced. */
const pause = 300

const listeners = new Set<() => void>()
let telling: ReturnType<typeof setTimeout> | undefined

onReset(() => clearTimeout(telling))

/** The bank has announced a change of a balance. */
export function tellMoneyMoved() {
  clearTimeout(telling)
  telling = setTimeout(() => {
    for (const listener of listeners) listener()
  }, pause)
}

/** Calls back after each payment, from whichever device, so that no open list offers what is paid. */
export function useMoneyMoved(callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => {
    const listener = () => call()
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
