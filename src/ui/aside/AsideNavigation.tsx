import { type ReactNode, useEffect } from 'react'
import type { Address } from '@/core/address'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { modalMenuActions } from '@/platform/menus/modalMenuSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import type { WindowPage } from '@/platform/modal/windows'
import { OutsideLink } from '../text/OutsideLink'
import './AsideNavigation.css'

export interface AsideNavItem {
  readonly name: ReactNode
  /** The page of the window that it opens. */
  readonly ref?: WindowPage
  readonly pageParams?: Readonly<Record<string, unknown>>
  readonly href?: Address
  /** Runs in place of the change of page. */
  readonly onClick?: () => void
  readonly hidden?: boolean
  /** Also shown among the buttons on narrow pages. */
  readonly mobile?: boolean
  readonly icon?: ReactNode
}

interface AsideNavigationProps {
  readonly items: readonly AsideNavItem[]
  readonly links?: readonly AsideNavItem[]
  /** Names the menu for screen readers. */
  readonly header?: string
  /** The current page; by default the page of the shared window. */
  readonly tab?: string
}

function choose({ onClick, ref, pageParams }: AsideNavItem) {
  if (onClick) onClick()
  else if (ref) {
    modalActions.setPage(ref, pageParams)
    modalMenuActions.modalMenuClose()
  }
}

/** The pages of a product's or an operation's window: a list beside them, or a row of buttons on narrow pages. */
export function AsideNavigation({ items, links = [], header, tab }: AsideNavigationProps) {
  const page = useSelector(({ modal }) => tab ?? modal.page ?? '')
  const mobile = useIsNarrow()
  const isMenuOpen = useSelector(({ modalMenu }) => modalMenu.isOpen)
  const [current] = page.split('/')
  const shown = items.filter(({ hidden }) => !hidden)
  const key = ({ ref, name }: AsideNavItem, index: number) => ref ?? (typeof name === 'string' ? name : index)

  useEffect(() => () => void modalMenuActions.modalMenuClose(), [])

  if (mobile) {
    const buttons = shown.filter(item => item.mobile)
    if (isMenuOpen || buttons.length === 0) return null
    return (
      <nav className="ryx-aside-buttons" aria-label={header}>
        {buttons.map((item, index) => (
          <button
            key={key(item, index)}
            type="button"
            className="ryx-aside-buttons__button"
            onClick={() => {
              if (item.ref !== current) choose(item)
              // Hides these buttons, so that the chosen page fills the window.
              modalMenuActions.modalMenuOpen()
            }}
          >
            {item.icon && <span className="ryx-aside-buttons__icon">{item.icon}</span>}
            {item.name}
          </button>
        ))}
      </nav>
    )
  }

  return (
    <nav className="ryx-aside-nav" aria-label={header}>
      <ul>
        {[...links.filter(({ hidden }) => !hidden), ...shown].map((item, index) => {
          const isActive = item.ref !== undefined && item.ref === current
          const classes = mergeModifiers('ryx-aside-nav__link', isActive && 'active')
          return (
            <li key={key(item, index)}>
              {item.href && !isActive ? (
                <OutsideLink className={classes} href={item.href} onClick={() => choose(item)}>
                  {item.name}
                </OutsideLink>
              ) : (
                <button
                  type="button"
                  className={classes}
                  aria-current={isActive ? 'page' : undefined}
                  onClick={() => (isActive ? modalMenuActions.modalMenuClose() : choose(item))}
                >
                  {item.name}
                </button>
              )}
            </li>
          )
        })}
      </ul>
    </nav>
  )
}
