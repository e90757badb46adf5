import { useSelector } from '@/core/store/hooks'
import { getMergedMatches } from '@/core/utils/search/search'
import { markMatches } from '@/core/utils/search/searchMatches'

interface HighlightedTextProps {
  readonly text: string | undefined
  readonly searchWords?: readonly string[]
  /** Finds "1000" in "1 000 000". */
  readonly ignoreWhitespaces?: boolean
}

/** Shows what a search has found in a text. On narrow pages the short list speaks for itself. */
export function HighlightedText({ text = '', searchWords = [], ignoreWhitespaces = false }: HighlightedTextProps) {
  const isPlain = useSelector(({ app }) => app.mobile || app.native)
  return markMatches(text, isPlain ? [] : getMergedMatches(text, searchWords.join(' '), ignoreWhitespaces))
}
