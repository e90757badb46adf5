/*
 * Grades a PIN by its count of distinct digits and its longest run of neighbours, and gives the
 * PIN length, which is 4 if the profile names none.
 */
import type { Customer } from '@/core/data/customer'

export const pinLengthOf = (profile?: Customer['userProfileInfo']): number => profile?.pinCodeLength ?? 4

export type PinStrength = 'weak' | 'medium' | 'hard'

/** Counts how far the digits at the beginning rise or fall by steps of one, whichever they do more. */
function firstRun(digits: readonly number[]): number {
  const steps = digits.slice(1).map((digit, place) => digit - (digits[place] ?? 0))
  const end = steps.findIndex(step => Math.abs(step) !== 1)
  const run = end < 0 ? steps : steps.slice(0, end)
  const rising = run.filter(step => step > 0).length
  return 1 + Math.max(rising, run.length - rising)
}

function longestRun(digits: readonly number[]): number {
  if (digits.length === 0) return 1
  const run = firstRun(digits)
  // A run is at least 1, so the recursion ends.
  return Math.max(run, longestRun(digits.slice(run)))
}

/**
 * "1234" has a run of 4, its whole length, and is weak; "1235" has 3 and is medium; "1243" has 2
 * and is hard.
 */
export function getPINStrength(pin: string): PinStrength {
  const distinct = new Set(pin).size
  const run = longestRun(Array.from(pin, Number))
  if (distinct === 1 || run === pin.length) return 'weak'
  return run >= 3 || distinct < 3 ? 'medium' : 'hard'
}
