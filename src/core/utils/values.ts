import { isRecord } from './paths'

type Item = Readonly<Record<string, unknown>>

const isObject = (value: unknown): value is Item => typeof value === 'object' && value !== null
const isPlain = (value: object) => [Object.prototype, null].includes(Object.getPrototypeOf(value))

/** True for nothing, false, an empty text or list and a record without fields; 0 is a value. */
export function isEmpty(value: unknown): boolean {
  if (value === null || value === undefined || value === false || value === '') return true
  if (!isObject(value)) return false
  return 'length' in value ? value.length === 0 : isPlain(value) && Object.keys(value).length === 0
}

/** Whether a value begins with a number. */
export const isNumeric = (value: unknown): boolean => Number.isFinite(Number.parseFloat(String(value)))

/** A server's value as a text field shows it. */
export const getStringValue = (value: unknown): string =>
  value === null || value === undefined || Number.isNaN(value) ? '' : String(value).trim()

/** Compares records and lists by their values, with `deep` at all levels. */
export function isEqual(first: unknown, second: unknown, { deep = false } = {}): boolean {
  if (!isObject(first) || !isObject(second)) return first === second
  const names = Object.getOwnPropertyNames(first)
  const same = deep ? (a: unknown, b: unknown) => isEqual(a, b, { deep }) : (a: unknown, b: unknown) => a === b
  return (
    names.length === Object.getOwnPropertyNames(second).length &&
    names.every(name => Object.hasOwn(second, name) && same(first[name], second[name]))
  )
}

/** The value at a dotted path. The fallback replaces only an absent value, not null. */
export function getDescendantProp(path: string | readonly string[], record: unknown, fallback?: unknown): unknown {
  let reached = record
  for (const name of typeof path === 'string' ? path.split('.') : path) {
    if (!reached) break
    reached = isObject(reached) && Object.hasOwn(reached, name) ? reached[name] : undefined
  }
  return reached === undefined ? fallback : reached
}

/** Merges the source into a copy of the target, level by level. Lists and plain values replace the old ones. */
export function objectDeepMerge(target: unknown, source: unknown): Item {
  if (!isRecord(source)) return isRecord(target) ? target : {}
  if (!isRecord(target)) return source
  const merged = Object.entries(source).map(([name, value]) => {
    const isMerged = isRecord(value) && Object.hasOwn(target, name)
    return [name, isMerged ? objectDeepMerge(target[name], value) : value]
  })
  return { ...target, ...Object.fromEntries(merged) }
}

/** Follows a dotted path to the last record on it. Returns that record and the next key. */
export function getDescendantPropBase(path: string, record: unknown): { base: unknown; name: string } {
  const [name = '', ...rest] = path.split('.')
  const next = isObject(record) ? record[name] : undefined
  return rest.length > 0 && isObject(next) ? getDescendantPropBase(rest.join('.'), next) : { base: record, name }
}

/** Sets the value at a dotted path. It changes the record itself, but replaces the records inside it by copies. */
export function setDescendantPropMerge(record: Record<string, unknown>, path: string, value: unknown) {
  const [name = '', ...rest] = path.split('.')
  const inner = record[name]
  record[name] =
    rest.length > 0 ? setDescendantPropMerge({ ...(isObject(inner) && inner) }, rest.join('.'), value) : value
  return record
}

/** All leaves of a record on one level, each under its own name. Of two with the same name the later one is taken. */
export const flatten = (record: Item): Item =>
  Object.assign(
    {},
    ...Object.entries(record).map(([name, value]) => (isObject(value) ? flatten(value) : { [name]: value })),
  )
