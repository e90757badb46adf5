const escapeRegExpChars = (text: string): string => text.replace(/[-[\]{}()*+?.,\\^$|#\s]/g, '\\$&')

/** The form in which texts are compared, so that "счет" finds "Счёт". */
export const folded = (text: string): string => text.toLowerCase().replaceAll('ё', 'е')

export const searchWordsOf = (text: string): readonly string[] => folded(text).split(/\s+/).filter(Boolean)

const patternOf = (word: string) => escapeRegExpChars(word).replaceAll('е', '[её]')

/**
 * `search` matches a text that holds every word of the query, in any order; `define` finds each single one.
 * Only `define` is global: a global pattern remembers its place from one test to the next.
 */
export function filterRegExps(query: string | null | undefined) {
  const words = searchWordsOf(query ?? '').map(patternOf)
  if (words.length === 0) return { search: null, define: null }
  return {
    // Without the anchor a text that fails would be tried again from each of its characters.
    search: new RegExp(`^${words.map(word => `(?=.*${word})`).join('')}`, 'im'),
    define: new RegExp(words.map(word => `(${word})`).join('|'), 'gi'),
  }
}

/** A pattern from the server that has to match the whole text; null when it is no valid pattern. */
export function getRegExp(pattern: string): RegExp | null {
  try {
    return new RegExp(`^(?:${pattern})$`, 'i')
  } catch {
    return null
  }
}

export interface SearchMatch {
  readonly index: number
  readonly length: number
}

function findWords(text: string, query: string, ignoreSpaces: boolean): readonly SearchMatch[] {
  const places = [...text.matchAll(ignoreSpaces ? /\S/g : /./gs)].map(({ index }) => index)
  const searched = folded(ignoreSpaces ? text.replace(/\s/g, '') : text)
  const found: SearchMatch[] = []
  for (const word of searchWordsOf(query)) {
    for (let at = searched.indexOf(word); at >= 0; at = searched.indexOf(word, at + 1)) {
      const index = places[at] ?? 0
      const last = places[at + word.length - 1] ?? 0
      found.push({ index, length: last - index + 1 })
    }
  }
  return found.sort((one, other) => one.index - other.index || other.length - one.length)
}

/**
 * Finds the words of the query in the text. Of overlapping matches the first and longest stays.
 * With `ignoreSpaces` the query "1000" is found in "1 000 000", and the match covers the space.
 */
export function getSearchMatches(text: string, query: string, ignoreSpaces = false): readonly SearchMatch[] {
  let end = 0
  return findWords(text, query, ignoreSpaces).filter(match => {
    const isFree = match.index >= end
    if (isFree) end = match.index + match.length
    return isFree
  })
}

/** Finds the words of the query in the text. Matches that overlap or touch each other are merged. */
export function getMergedMatches(text: string, query: string, ignoreSpaces = false): readonly SearchMatch[] {
  const merged: SearchMatch[] = []
  for (const { index, length } of findWords(text, query, ignoreSpaces)) {
    const last = merged.at(-1)
    if (!last || index > last.index + last.length) merged.push({ index, length })
    else merged.splice(-1, 1, { index: last.index, length: Math.max(last.length, index + length - last.index) })
  }
  return merged
}
