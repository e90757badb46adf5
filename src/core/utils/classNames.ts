type Skipped = null | undefined | false | ''

export type ClassPart = string | Skipped | readonly (string | Skipped)[] | Readonly<Record<string, unknown>>
/** One or several looks of a component. `Modifier<never>` is for a component that has none. */
export type Modifier<Name extends string> = Name | Skipped | readonly (Name | Skipped)[]

const isList = (part: unknown): part is readonly (string | Skipped)[] => Array.isArray(part)

const wantedClasses = (part: ClassPart): readonly (string | Skipped)[] => {
  if (!part || typeof part === 'string') return [part]
  return isList(part) ? part : Object.keys(part).filter(name => part[name])
}

export const mergeClasses = (...parts: readonly ClassPart[]): string =>
  parts.flatMap(wantedClasses).filter(Boolean).join(' ')

/** `mergeModifiers('ryx-star', 'valid')` gives `ryx-star ryx-star--valid`. */
export const mergeModifiers = (base: string, ...modifiers: readonly Modifier<string>[]): string =>
  mergeClasses(
    base,
    modifiers.flat().map(modifier => modifier && `${base}--${modifier}`),
  )
