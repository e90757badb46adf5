/** Cuts a long text and adds "...", without a space before it. */
export const trimString = (text: string, max?: number): string =>
  max && text.length > max ? `${text.slice(0, max).trim()}...` : text

/** How often each character occurs. @public */
export function getCharactersCount(text: string | null | undefined): Readonly<Record<string, number>> {
  const counts = new Map<string, number>()
  for (const character of text ?? '') counts.set(character, (counts.get(character) ?? 0) + 1)
  return Object.fromEntries(counts)
}

/** Cuts a long text and adds "...". Unlike `trimString` it keeps a space before it. */
export const getShortedText = (text: string | null | undefined, max = Number.POSITIVE_INFINITY): string =>
  text && text.length > max ? `${text.slice(0, max)}...` : (text ?? '')

export const firstCharToLowerCase = (text: string): string => text.charAt(0).toLowerCase() + text.slice(1)
export const firstCharToUpperCase = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1)

/** The first word of the text that is one of the given lower-case ones. @public */
export const extractMatchingValue = (text: string, words: readonly string[]): string | undefined =>
  text
    .toLowerCase()
    .split(' ')
    .find(word => words.includes(word))
