import type { AnchorHTMLAttributes } from 'react'
import type { Address } from '@/core/address'

interface PageLinkProps extends Omit<AnchorHTMLAttributes<HTMLAnchorElement>, 'href'> {
  readonly to: Address
}

/** A link to a page of the client, with no look of its own. */
export const PageLink = ({ to, ...attributes }: PageLinkProps) => <a {...attributes} href={`#${to}`} />
