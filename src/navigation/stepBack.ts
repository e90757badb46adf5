import { useEffect, useEffectEvent } from 'react'
import { keepFirstStep } from '@/platform/browserSteps'

/** Those of the forms on the page; the last one has been drawn last. */
const steps = new Set<() => void>()

export const hasStepBack = (): boolean => steps.size > 0

/** Returns false if no form on the page has an earlier step. */
export function takeStepBack(): boolean {
  const step = [...steps].at(-1)
  step?.()
  return step !== undefined
}

/**
 * For a form of steps: what leads to its earlier step, undefined at the first. The arrow in the header, the browser's
 * Back and the phone's key do this before they leave the page.
 */
export function useStepBack(stepBack: (() => unknown) | undefined) {
  const isPossible = stepBack !== undefined
  const take = useEffectEvent(() => void stepBack?.())
  useEffect(() => {
    if (!isPossible) return
    const step = () => take()
    steps.add(step)
    keepFirstStep()
    return () => void steps.delete(step)
  }, [isPossible])
}
