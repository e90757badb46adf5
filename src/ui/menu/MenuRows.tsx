import type { ReactElement, ReactNode } from 'react'
import { type Address, givenAddress } from '@/core/address'
import { Text } from '@/i18n/localize'
import type { Drawing } from '@/icons/drawing'
import { ListRow } from '../list/ListRow'
import { labelOf, type MenuPage } from './menuPages'
import './menu.css'

export interface MenuEntry extends Omit<MenuPage, 'icon'> {
  /** A route's own icon is a name, which lists don't draw. */
  readonly icon?: Drawing | ReactElement | string | undefined
  /**
   * Passed to the `onClick` of a route that has an action instead of a page: what the menu does, such as opening a
   * sheet.
   */
  readonly mobileOnClick?: (() => void) | undefined
}

/** A link after a section's pages in its menu. */
export interface AdditionalLink {
  readonly name: ReactNode
  readonly icon?: Drawing | ReactElement
  /** Where it leads, or what it does. */
  readonly href?: Address
  readonly onClick?: () => void
}

export interface MenuRowsProps {
  readonly entries: readonly MenuEntry[]
  readonly additionalLinks?: readonly AdditionalLink[] | undefined
  /** The numbers beside the pages, by the pages' links. */
  readonly counters?: Readonly<Record<string, number>> | undefined
  /** Called at every tap on a row. */
  readonly onChoose?: (() => void) | undefined
}

/** One row for each route: a link to its page, or a button for its action. */
export const MenuRows = ({ entries, additionalLinks = [], counters = {}, onChoose }: MenuRowsProps) => (
  <ul className="ryx-rows--lined ryx-menu-rows">
    {entries.map(({ link, icon, active, onClick, mobileOnClick, ...titles }) => (
      <ListRow
        key={link}
        className={active ? 'ryx-menu-rows__active' : undefined}
        picture={typeof icon === 'string' ? undefined : icon}
        title={<Text k={labelOf(titles)} />}
        sum={counters[link] ? <span className="ryx-aside-nav__counter">{counters[link]}</span> : undefined}
        to={onClick ? undefined : givenAddress(link)}
        onClick={() => {
          onChoose?.()
          onClick?.(mobileOnClick)
        }}
      />
    ))}
    {additionalLinks.map(({ name, icon, href, onClick }, place) => (
      <ListRow
        key={href ?? place}
        picture={icon}
        title={name}
        to={href}
        onClick={() => {
          onChoose?.()
          onClick?.()
        }}
      />
    ))}
  </ul>
)
