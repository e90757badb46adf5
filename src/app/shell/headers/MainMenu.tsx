import { type MouseEvent, useLayoutEffect, useRef, useState } from 'react'
import { useSelector } from 'react-redux'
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
  const follow = (event: MouseEvent) => {
    // A new tab gets the address itself.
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

/** How many entries stand in the first line of the list; the others wrap out of sight. */
function useFitting(length: number) {
  const list = useRef<HTMLUListElement>(null)
  const [fitting, setFitting] = useState(length)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another menu is measured anew
  useLayoutEffect(() => {
    const element = list.current
    if (!element) return
    const observer = new ResizeObserver(() => {
      const items = [...element.children]
      const top = items[0]?.getBoundingClientRect().top
      setFitting(items.filter(item => item.getBoundingClientRect().top === top).length)
    })
    observer.observe(element)
    for (const item of element.children) observer.observe(item)
    return () => observer.disconnect()
  }, [length])
  return [list, fitting] as const
}

/** The client's sections, in the bar of wide pages. Those without a place in it stand in a list under "Ещё". */
export function MainMenu() {
  const translate = useTranslator()
  const routes = useSelector(routeSelectors.mainMenu)
  const [list, fitting] = useFitting(routes.length)
  const [isOpen, setOpen] = useState(false)
  const others = routes.slice(fitting)
  return (
    <nav className="ryx-menu" aria-label={translate('app/mainMenu')}>
      <ul ref={list} className="ryx-menu__list">
        {routes.map((route, index) => (
          <li key={route.link} inert={index >= fitting}>
            <MenuLink route={route} />
          </li>
        ))}
      </ul>
      <div className="ryx-menu__more" hidden={others.length === 0}>
        <button
          type="button"
          className={mergeModifiers('ryx-menu__link', others.some(({ active }) => active) && 'active')}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          <Text k="app/mainMenu/more" />
          <ChevronDownIcon width={18} />
        </button>
        <Popup value={isOpen} onChange={setOpen} hideOnEsc hideOnOutsideClick placeInParent>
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
