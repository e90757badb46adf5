import { useSelector } from '@/core/store/hooks'
import { getMergedMatches } from '@/core/utils/search/search'
import { markMatches } from '@/core/utils/search/searchMatches'

interface HighlightedTextProps {
  readonly text: string | undefined
  readonly searchWords?: readonly string[]
  /** Finds "1000" in "1 000 000". */
  readonly ignoreWhitespaces?: boolean
}

/** Marks the searched words in a text, but not on narrow pages. */
export function HighlightedText({ text = '', searchWords = [], ignoreWhitespaces = false }: HighlightedTextProps) {
  const isPlain = useSelector(({ app }) => app.mobile || app.native)
  return markMatches(text, isPlain ? [] : getMergedMatches(text, searchWords.join(' '), ignoreWhitespaces))
}
