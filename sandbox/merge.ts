type Fields = Readonly<Record<string, unknown>>

/** Called when both records have a value under one name. Returns the one to keep. */
type Settle = (one: unknown, other: unknown, name: string) => unknown

const isRecord = (value: unknown): value is Fields => Object.prototype.toString.call(value) === '[object Object]'

/** Merges two records, and the records within them. Where they differ, `settle` decides, or `other` holds. */
export function merge<Merged extends object>(one: object, other: Merged, settle?: Settle): Merged {
  const first = new Map<string, unknown>(Object.entries(one))
  const shared = Object.entries(other).flatMap(([name, value]: [string, unknown]) => {
    const known = first.get(name)
    if (known === undefined) return []
    if (isRecord(known) && isRecord(value)) return [[name, merge(known, value, settle)]]
    return [[name, settle ? settle(known, value, name) : value]]
  })
  return { ...one, ...other, ...Object.fromEntries(shared) }
}
