/*
 * Looks up a menu group's links by its id and lists them as rows, or renders nothing when there
 * are none.
 */
import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import type { Drawing } from '@/icons/drawing'
import { ListRow } from '../list/ListRow'

export interface GroupLink {
  readonly title: ReactNode
  /**
   * Also serves as the row's React key, so it must be unique within a group.
   */
  readonly link: Address
  readonly icon?: Drawing
}

interface GroupLinksBlockProps {
  readonly item?: { readonly id?: string }
  readonly getGroupLinks: (groupId: string) => readonly GroupLink[] | undefined
}

/** The pages that one group of a menu leads to. */
export function GroupLinksBlock({ item, getGroupLinks }: GroupLinksBlockProps) {
  // A missing item, an empty id and an unknown group all end as an empty list.
  const links = (item?.id && getGroupLinks(item.id)) || []
  if (links.length === 0) return null
  return (
    <ul className="ryx-rows--lined">
      {links.map(({ title, link, icon }) => (
        <ListRow key={link} picture={icon} title={title} to={link} />
      ))}
    </ul>
  )
}
