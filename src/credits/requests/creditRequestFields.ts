/** The fields of a credit request that keep their values when another program is picked. */
export const creditRequestFieldNames = {
  program: 'program',
  currency: 'currency',
  amount: 'amount',
  term: 'term',
  calcSwitcher: 'calcSwitcher',
} as const

interface Range {
  readonly min?: number | string | null
  readonly max?: number | string | null
}

/** Brings an amount or a term into the range of a program. A bound of zero is none. */
export function clampToRange(value: number | string, range?: Range | null): number | string {
  if (!range) return value
  const min = Number(range.min)
  const max = Number(range.max)
  let clamped = Number(value)
  if (min) clamped = Math.max(clamped, min) || min
  if (max) clamped = Math.min(clamped, max) || max
  return clamped
}
