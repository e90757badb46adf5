import { Fragment, type ReactNode } from 'react'
import { getSearchMatches, type SearchMatch } from './search'

/** The text with the given places in it marked. */
export function markMatches(text: string, matches: readonly SearchMatch[]): ReactNode {
  let end = 0
  const marked = matches.map(({ index, length }) => {
    const before = text.slice(end, index)
    end = index + length
    return (
      <Fragment key={index}>
        {before}
        <span className="searched">{text.slice(index, end)}</span>
      </Fragment>
    )
  })
  return (
    <span>
      {marked}
      {text.slice(end)}
    </span>
  )
}

/** The text with the words of the query marked. */
export const formatSearchMatches = (text: string, query?: string | null, ignoreSpaces = false): ReactNode =>
  query?.trim() ? markMatches(text, getSearchMatches(text, query, ignoreSpaces)) : text
