import type { MouseEventHandler, ReactNode } from 'react'
import type { Address } from '@/core/address'
import { mergeClasses } from '@/core/utils/classNames'
import { useIsClosed } from '@/navigation/closedPages'
import { OutsideLink } from '../text/OutsideLink'
import './StyledLink.css'

export interface StyledLinkProps {
  /** A page of the client, "/main", or a `givenAddress`; one outside the client opens in a new window. */
  readonly to?: Address | undefined
  readonly onClick?: MouseEventHandler | undefined
  readonly className?: string | undefined
  readonly title?: string | undefined
  readonly children: ReactNode
}

/**
 * A text that is a link or, without an address, a button. Nothing if the page is closed to the customer; words of a
 * sentence are an `OutsideLink`, which leaves them as text.
 */
export function StyledLink({ to, onClick, className, title, children }: StyledLinkProps) {
  const isClosed = useIsClosed(to)
  if (isClosed || (!to && !onClick)) return null
  const attributes = { className: mergeClasses('ryx-link', className), title, onClick }
  return to ? (
    <OutsideLink {...attributes} href={to}>
      {children}
    </OutsideLink>
  ) : (
    <button {...attributes} type="button">
      {children}
    </button>
  )
}
