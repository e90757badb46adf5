import type { AnchorHTMLAttributes } from 'react'
import type { Address } from '@/core/address'
import { useIsClosed } from '@/navigation/closedPages'

interface PageLinkProps extends Omit<AnchorHTMLAttributes<HTMLAnchorElement>, 'href'> {
  readonly to: Address
}

/** A link to a page of the client, with no look of its own. Nothing if the page is closed to the customer. */
export const PageLink = ({ to, ...attributes }: PageLinkProps) =>
  useIsClosed(to) ? null : <a {...attributes} href={`#${to}`} />
