import { useEffect, useEffectEvent, useReducer } from 'react'

/** Runs the step again and again, but not for those who ask for less motion. Returns what begins a full period anew. */
export function useAutoStep(period: number | undefined, step: () => void): () => void {
  const [round, restart] = useReducer((count: number) => count + 1, 0)
  const run = useEffectEvent(step)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new round is a new timer
  useEffect(() => {
    if (!period || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const timer = setInterval(() => run(), period)
    return () => clearInterval(timer)
  }, [period, round])
  return restart
}
