import type { ReactNode } from 'react'
import type { Address } from '@/core/address'
import { mergeModifiers } from '@/core/utils/classNames'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { modalActions } from '@/platform/modal/modalSlice'
import type { WindowPage } from '@/platform/modal/windows'
import { OutsideLink } from '../text/OutsideLink'
import './LinksList.css'

interface Action {
  readonly name: ReactNode
  readonly icon?: Drawing | undefined
  readonly active?: boolean
  readonly hidden?: boolean
  readonly onClick?: (() => void) | undefined
}

export interface LinkEntry extends Action {
  readonly href?: Address | undefined
}

export interface ActionEntry extends Action {
  /** The page of the open window that the action leads to; `onClick` isn't called then. */
  readonly ref?: WindowPage | undefined
  readonly pageParams?: Readonly<Record<string, unknown>>
}

interface LinksListProps {
  readonly links?: readonly LinkEntry[]
  readonly items?: readonly ActionEntry[]
  /** Called before the action of any of the `items`. */
  readonly onClickBefore?: () => void
  /** Further `<li>`s. */
  readonly children?: ReactNode
}

function ActionTile({ name, icon, active, hidden, href, onClick }: LinkEntry) {
  if (hidden) return null
  const attributes = { className: mergeModifiers('ryx-actions__item', active && 'active'), onClick }
  const content = (
    <>
      <span className="ryx-actions__icon">
        <Icon source={icon} />
      </span>
      <span className="ryx-actions__name">{name}</span>
    </>
  )
  return (
    <li>
      {href ? (
        <OutsideLink {...attributes} href={href}>
          {content}
        </OutsideLink>
      ) : (
        <button {...attributes} type="button">
          {content}
        </button>
      )}
    </li>
  )
}

/** The actions for an operation or a product, each an icon with its name below. */
export function LinksList({ links = [], items = [], onClickBefore, children }: LinksListProps) {
  const withActions = items.map(({ ref, pageParams, onClick, ...item }) => ({
    ...item,
    onClick() {
      onClickBefore?.()
      if (ref) modalActions.setPage(ref, pageParams)
      else onClick?.()
    },
  }))
  return (
    <ul className="ryx-actions">
      {[...links, ...withActions].map((entry, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the actions have no id
        <ActionTile key={index} {...entry} />
      ))}
      {children}
    </ul>
  )
}
