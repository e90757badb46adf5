import { useEffect, useEffectEvent } from 'react'
import { onReset } from '../store/reset'

/** One payment changes several products, and each is announced. */
const pause = 300

const listeners = new Set<() => void>()
let telling: ReturnType<typeof setTimeout> | undefined

onReset(() => clearTimeout(telling))

/** The bank has announced a payment or a request of the customer, or may have got one. */
export function tellNewDocuments() {
  clearTimeout(telling)
  telling = setTimeout(() => {
    for (const listener of listeners) listener()
  }, pause)
}

/** Calls back after each payment and request, from whichever device, so that no open list lacks it or offers what is paid. */
export function useNewDocuments(callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => {
    const listener = () => call()
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
