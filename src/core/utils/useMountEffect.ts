import { type EffectCallback, useEffect } from 'react'

/** Runs the effect once, after the first drawing. */
export function useMountEffect(effect: EffectCallback) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs once on purpose
  useEffect(effect, [])
}
