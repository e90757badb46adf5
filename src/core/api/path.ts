type Query = Readonly<Record<string, unknown>>

/** A browser resolves a part made of dots only, even an encoded one, as a step up; so the dots are encoded twice. */
const encodePart = (value: string | number): string =>
  encodeURIComponent(value).replace(/^\.{1,2}$/, dots => '%252E'.repeat(dots.length))

/** Builds a server path. Values in `${}` are encoded, so that none can change the rest of the path. */
export const path = (texts: TemplateStringsArray, ...values: readonly (string | number)[]): string =>
  String.raw({ raw: texts }, ...values.map(encodePart))

function encodePair(name: string, value: unknown): string[] {
  if (value === undefined) return []
  if (value === null) return [encodeURIComponent(name)]
  if (Array.isArray(value)) return value.flatMap(item => encodePair(name, item))
  if (typeof value === 'object') {
    return Object.entries(value).flatMap(([key, inner]) => encodePair(`${name}[${key}]`, inner))
  }
  return [`${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`]
}

/** A list becomes repeated parameters, a record `name[key]`; absent values are left out. */
export const encodeQuery = (query: Query): string =>
  Object.entries(query)
    .flatMap(([name, value]) => encodePair(name, value))
    .join('&')

const appendQuery = (address: string, query: string): string =>
  query && `${address}${address.includes('?') ? '&' : '?'}${query}`

/** Adds the parameters in their order. */
export const withData = (address: string, data: Query): string => appendQuery(address, encodeQuery(data)) || address

/** Adds the parameters sorted by name, so that the same ones always give the same path. */
export const withQuery = (address: string, query: Query): string =>
  withData(address, Object.fromEntries(Object.entries(query).sort(([a], [b]) => (a < b ? -1 : 1))))
