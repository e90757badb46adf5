import type { AnchorHTMLAttributes } from 'react'
import { isSafeAddress } from '@/core/safeUrl'
import { useIsClosed } from '@/navigation/closedPages'
import { isOwnAddress } from '@/platform/openLink'

interface OutsideLinkProps extends AnchorHTMLAttributes<HTMLAnchorElement> {
  readonly href: string | undefined
}

/** A link to an address that the server or a customer wrote. One that isn't safe or not open to the customer shows as text. */
export function OutsideLink({ href, children, ...attributes }: OutsideLinkProps) {
  const isClosed = useIsClosed(href)
  if (!href || isClosed || !isSafeAddress(href)) return <span>{children}</span>
  if (isOwnAddress(href)) {
    return (
      <a {...attributes} href={href.trim().replace(/^#?/, '#')}>
        {children}
      </a>
    )
  }
  return (
    <a {...attributes} href={href} target="_blank" rel="noopener noreferrer">
      {children}
    </a>
  )
}
