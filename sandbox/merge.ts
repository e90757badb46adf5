type Fields = Readonly<Record<string, unknown>>

/** Called when both records have a value under one name. Returns the one to keep. */
type Settle = (one: unknown, other: unknown, name: string) => unknown

const isRecord = (value: unknown): value is Fields => Object.prototype.toString.call(value) === '[object Object]'

/** Merges two records, and the records within them. Where they differ, `settle` decides, or `other` holds. */
export function merge<Merged extends object>(one: object, other: Merged, settle?: Settle): Merged {
  const shared = Object.entries(one).flatMap(([name, known]: [string, unknown]) => {
    if (known === undefined || !Object.hasOwn(other, name)) return []
    const value: unknown = Reflect.get(other, name)
    if (isRecord(known) && isRecord(value)) return [[name, merge(known, value, settle)]]
    return [[name, settle ? settle(known, value, name) : value]]
  })
  return { ...one, ...other, ...Object.fromEntries(shared) }
}
