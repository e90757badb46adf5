import type { ReactNode } from 'react'
import { HeaderBlock } from '../blocks/HeaderBlock'
import { type MenuEntry, MenuRows } from './MenuRows'

interface MenuGroupBlockProps<Id> {
  readonly item: { readonly id: Id; readonly title?: ReactNode }
  readonly getGroupLinks: (groupId: Id) => readonly MenuEntry[]
}

/** A card with one group of a menu; nothing if the customer may use none of its entries. */
export function MenuGroupBlock<Id>({ item, getGroupLinks }: MenuGroupBlockProps<Id>) {
  const entries = getGroupLinks(item.id)
  if (entries.length === 0) return null
  return (
    <HeaderBlock header={item.title}>
      <MenuRows entries={entries} />
    </HeaderBlock>
  )
}
