/** Cuts a long text, without a space before the three points. */
export const trimString = (text: string, max?: number): string =>
  max && text.length > max ? `${text.slice(0, max).trim()}...` : text

/** How often each character occurs. */
export function getCharactersCount(text: string | null | undefined): Readonly<Record<string, number>> {
  const counts = new Map<string, number>()
  for (const character of text ?? '') counts.set(character, (counts.get(character) ?? 0) + 1)
  return Object.fromEntries(counts)
}
