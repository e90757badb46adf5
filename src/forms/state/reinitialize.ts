import { isRecord } from '@/core/utils/paths'
import { isEqual } from '@/core/utils/values'

/** To the customer an emptied field and one that never had a value are the same. */
export const isSameValue = (first: unknown, second: unknown): boolean =>
  isEqual(first ?? '', second ?? '', { deep: true })

/** New initial values with the customer's own changes over them. */
export function mergeNewInitialValues(
  values: unknown,
  oldInitial: unknown,
  newInitial: Readonly<Record<string, unknown>>,
) {
  if (!isRecord(values)) return newInitial
  const old = isRecord(oldInitial) ? oldInitial : {}
  const merged = { ...newInitial }
  for (const [name, value] of Object.entries(values)) {
    if (isSameValue(value, old[name])) continue
    const initial = newInitial[name]
    const isSection = isRecord(value) && (initial === undefined || isRecord(initial))
    merged[name] = isSection ? mergeNewInitialValues(value, old[name], isRecord(initial) ? initial : {}) : value
  }
  return merged
}
