import type { ReactNode } from 'react'
import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { mergeClasses } from '@/core/utils/classNames'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routeSelectors } from '@/navigation/routeSelectors'
import { pageLayoutKinds, routeTypes } from '@/navigation/types'
import { Frame } from './Frame'
import { AppFooter } from './footer/AppFooter'
import './PageLayout.css'

const { PAYMENTS } = pageLayoutKinds

const isSticked = ({ app, header }: RootState) => app.mobile && header.sticked
const isPressed = ({ app }: RootState) => app.mobile && app.isKeyboardOpened

/** What stands around every page; the kind of its route decides how much. */
export function PageLayout({ children }: { readonly children: ReactNode }) {
  const route = useSelector(routeSelectors.currentRoute)
  const sticked = useSelector(isSticked)
  const pressed = useSelector(isPressed)
  const pageClass = route?.pageClass
  const className = mergeClasses(
    'ryx-wrapper',
    pageClass,
    pageClass === PAYMENTS && pressed && `${PAYMENTS}--bottom-collapsed`,
    sticked && 'mobile-sticked-header',
  )

  switch (route?.type) {
    case undefined:
    case routeTypes.LEFT_MENU:
      return route ? (
        <div className={mergeClasses(className, 'ryx-wrapper--framed')}>
          <Frame route={{ ...route, ...routeRegistry.routeConfigs[route.link] }}>{children}</Frame>
        </div>
      ) : (
        children
      )
    case routeTypes.EMPTY:
      return (
        <div className={className}>
          <main className="ryx-bare-page">{children}</main>
          <AppFooter />
        </div>
      )
    default:
      return (
        <div className={className}>
          <main className="ryx-bare-page">{children}</main>
        </div>
      )
  }
}
