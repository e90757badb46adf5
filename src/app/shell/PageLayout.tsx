/*
 * Chooses what stands around the current page by the type of its route. Sign-in and APP_COMPONENTS
 * pages get a bare main element, while the others are put into `Frame`, which is loaded
 * separately. The class of the wrapper is gathered from the route, the keyboard and the sticky
 * header, and the map, the transfer frame and the virtual keyboard are added after the page.
 */
import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeClasses } from '@/core/utils/classNames'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { isMapShown } from '@/map/points/mapConfig'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routeSelectors } from '@/navigation/routeSelectors'
import { pageLayoutKinds, routeTypes } from '@/navigation/types'
import { VirtualKeyboard } from '@/ui/keyboard/VirtualKeyboard'
import { QuietBlock } from '@/ui/loader/QuietBlock'
import { LazyView } from '../router/LazyView'
import { usePageTitle } from './usePageTitle'
import './PageLayout.css'

const { PAYMENTS } = pageLayoutKinds
const { LOGIN, APP_COMPONENTS } = routeTypes

const frame = retryingLazy(() => import('./Frame').then(module => module.Frame))

/** The sign-in page doesn't need the frame, but the pages after it do. */
export const fetchFrame = frame.prepare

/**
 * This loader and the next one are made once for the module, so `QuietBlock` gets the same
 * function on each render.
 */
const loadPoints = () => import('@/map/block/BankPointsBlock').then(module => module.BankPointsBlock)

const loadTransferFrame = () =>
  import('@/transfers/cardToCard/frames/TransferFrameHost').then(module => module.TransferFrameHost)

const hasRoomForMap = (state: RootState) => !state.app.mobile && isMapShown(state)
const isSticked = ({ app, header }: RootState) => app.mobile && header.sticked
/**
 * An open keyboard counts only on mobile, so on a desktop this is false whatever
 * `isKeyboardOpened` holds.
 */
const isTyping = ({ app }: RootState) => app.mobile && app.isKeyboardOpened

/** The parts around every page. The kind of the route decides which ones are shown. */
export function PageLayout({ children }: { readonly children: ReactNode }) {
  const route = useSelector(routeSelectors.currentRoute)
  const sticked = useSelector(isSticked)
  const typing = useSelector(isTyping)
  const withMap = useSelector(hasRoomForMap)
  const withTransferFrame = useSelector(({ p2pFrame }) => p2pFrame.isOpen)

  // The route can work out its class from the query string. Only null or undefined falls back to
  // the fixed `pageClass`; an empty string is kept and means no class.
  const pageClass = useSelector(({ routing }) => route?.getPageClass?.(routing.location.search) ?? route?.pageClass)

  usePageTitle(route)

  // Without a route the children are shown with no wrapper at all. This return has to stay below
  // the hooks, which must run on every render.
  if (!route) return children
  const { type, link } = route
  const isBare = type === LOGIN || type === APP_COMPONENTS
  const className = mergeClasses(
    'ryx-wrapper',
    !isBare && 'ryx-wrapper--framed',
    pageClass,
    pageClass === PAYMENTS && typing && `${PAYMENTS}--bottom-collapsed`,
    sticked && 'mobile-sticked-header',
  )
  // The registry's settings for the link are spread last, so they override fields of the same name
  // in the route. A link without settings changes nothing.
  return (
    <div className={className}>
      {isBare ? (
        <main tabIndex={-1} className="ryx-bare-page">
          {children}
        </main>
      ) : (
        <LazyView
          view={frame}
          address={link}
          props={{ route: { ...route, ...routeRegistry.routeConfigs[link] }, children }}
        />
      )}
      {type === LOGIN && withMap && <QuietBlock load={loadPoints} className="ryx-under-page" />}
      {withTransferFrame && <QuietBlock load={loadTransferFrame} className="ryx-window-place" />}
      {type !== APP_COMPONENTS && <VirtualKeyboard />}
    </div>
  )
}
