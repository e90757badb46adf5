import { useEffect, useEffectEvent, useReducer } from 'react'

/**
 * Runs the step once in every period, unless the device asks for less motion. Returns a function that restarts the
 * period.
 */
export function useAutoStep(period: number | undefined, step: () => void): () => void {
  const [round, restart] = useReducer((count: number) => count + 1, 0)
  const run = useEffectEvent(step)
  // biome-ignore lint/correctness/useExhaustiveDependencies: `round` restarts the timer
  useEffect(() => {
    if (!period || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const timer = setInterval(() => run(), period)
    return () => clearInterval(timer)
  }, [period, round])
  return restart
}
