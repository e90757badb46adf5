import { useSyncExternalStore } from 'react'

const minute = 60_000

/** Looks at the clock again and again, since a timer until midnight would be late after the device has slept. */
function eachMinute(look: () => void) {
  const timer = setInterval(look, minute)
  return () => clearInterval(timer)
}

const today = () => new Date().toDateString()

/** The present day. What names days by it, such as "Сегодня", is drawn anew after midnight. */
export const useToday = (): string => useSyncExternalStore(eachMinute, today)
