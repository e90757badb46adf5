/*
 * Splits a text into plain pieces and `searched` spans. It relies on matches that come in order
 * and don't overlap: `end` only moves forward, so no character is lost or repeated.
 */
import { Fragment, type ReactNode } from 'react'
import { getSearchMatches } from './search'

/** The text with the words of the query marked. */
export function formatSearchMatches(text: string, query?: string | null, ignoreSpaces = false): ReactNode {
  // A blank query gives back the plain string, without a span around it.
  if (!query?.trim()) return text
  let end = 0
  const marked = getSearchMatches(text, query, ignoreSpaces).map(({ index, length }) => {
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
