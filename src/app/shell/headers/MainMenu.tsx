/*
 * Draws the main menu as one row and moves what doesn't fit into a popup behind a button. All
 * entries stay in the row at their full width, because useFitting measures them there and returns
 * how many fit. MainMenu makes the rest of the row inert and repeats those routes in the popup.
 * Both places draw them with MenuLink, which marks the active route and opens it within the
 * client.
 */
import { type FocusEvent, type MouseEvent, useLayoutEffect, useRef, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { Text, useTranslator } from '@/i18n/localize'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { openRoute } from '@/navigation/openRoute'
import { routeRegistry } from '@/navigation/routeRegistry'
import { type MarkedRoute, routeSelectors } from '@/navigation/routeSelectors'
import { Popup } from '@/ui/popup/Popup'
import './MainMenu.css'

interface MenuLinkProps {
  readonly route: MarkedRoute
  readonly onFollow?: () => void
}

function MenuLink({ route, onFollow }: MenuLinkProps) {
  const title = routeRegistry.routeConfigs[route.link]?.title
  // A plain click is handled here: the browser's own navigation is cancelled first, then the popup
  // gets its chance to close, and openRoute runs last.
  const follow = (event: MouseEvent) => {
    // The browser opens the address itself in a new tab.
    if (event.ctrlKey || event.metaKey || event.shiftKey) return
    event.preventDefault()
    onFollow?.()
    openRoute(route)
  }
  return (
    <a
      className={mergeModifiers('ryx-menu__link', route.active && 'active')}
      href={`#${route.link}`}
      aria-current={route.active ? 'page' : undefined}
      onClick={follow}
    >
      {title && <Text k={title} />}
    </a>
  )
}

const widthOf = (element: Element) => element.getBoundingClientRect().width

/** How many entries fit into the bar. The others are drawn invisibly, so that they can be measured. */
function useFitting(length: number) {
  const bar = useRef<HTMLElement>(null)
  const [fitting, setFitting] = useState(length)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another menu is measured anew
  useLayoutEffect(() => {
    const [list, more] = bar.current?.children ?? []
    if (!bar.current || !list || !more) return
    // Example: a bar of 500 with three entries of 200 and a button of 80. The total of 600 is too
    // wide, so 420 remain beside the button. After two entries 20 are left and the third brings it
    // to -180, so its index 2 is the number that fit.
    const measure = () => {
      const widths = [...list.children].map(widthOf)
      const total = widths.reduce((sum, width) => sum + width, 0)
      let room = bar.current ? widthOf(bar.current) : 0
      // The button takes room only if something has to go behind it. When everything fits, its
      // width is not counted.
      if (total > room) room -= widthOf(more)
      // Each call takes its width from the shared room, so the entries must be asked once each,
      // from left to right. findIndex does that and stops at the first that is too wide.
      const isFitting = (width: number) => {
        room -= width
        return room >= 0
      }
      const missing = widths.findIndex(width => !isFitting(width))
      setFitting(missing < 0 ? widths.length : missing)
    }
    // No first call of measure is needed, since an observer also reports each element when its
    // observation begins. The entries are watched too, as their widths can change while the bar
    // keeps its own.
    const observer = new ResizeObserver(measure)
    for (const element of [bar.current, more, ...list.children]) observer.observe(element)
    return () => observer.disconnect()
  }, [length])
  return [bar, fitting] as const
}

/** The client's sections in the bar of wide pages. Those that don't fit are in a list under "Еще". */
export function MainMenu() {
  const translate = useTranslator()
  const routes = useSelector(routeSelectors.mainMenu)
  const [bar, fitting] = useFitting(routes.length)
  const [isOpen, setOpen] = useState(false)
  const opener = useRef<HTMLButtonElement>(null)
  const others = routes.slice(fitting)
  // For closing from within the popup: the focus returns to the button, as the focused element may
  // vanish with the list. Following a link closes the list without this.
  const close = () => {
    setOpen(false)
    opener.current?.focus()
  }
  const closeBehindFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    // Without a relatedTarget the focus went to no element of the page, for example when the
    // window lost it, and the list stays open.
    if (relatedTarget && !currentTarget.contains(relatedTarget)) setOpen(false)
  }
  return (
    <nav ref={bar} className="ryx-menu" aria-label={translate('app/mainMenu')}>
      <ul className="ryx-menu__list">
        {routes.map((route, index) => (
          <li key={route.link} inert={index >= fitting}>
            <MenuLink route={route} />
          </li>
        ))}
      </ul>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only closes the list behind the focus */}
      <div className="ryx-menu__more" inert={others.length === 0} onBlur={closeBehindFocus}>
        <button
          ref={opener}
          type="button"
          className={mergeModifiers('ryx-menu__link', others.some(({ active }) => active) && 'active')}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          <Text k="app/mainMenu/more" />
          <ChevronDownIcon width={18} />
        </button>
        <Popup value={isOpen} onChange={close} hideOnEsc hideOnOutsideClick placeInParent>
          <ul className="ryx-menu__others">
            {others.map(route => (
              <li key={route.link}>
                <MenuLink route={route} onFollow={() => setOpen(false)} />
              </li>
            ))}
          </ul>
        </Popup>
      </div>
    </nav>
  )
}
