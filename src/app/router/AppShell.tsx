import { memo, type ReactElement, Suspense, useMemo, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { RoutedPage } from '@/navigation/RoutedPage'
import { routeRegistry } from '@/navigation/routeRegistry'
import { allRoutesSelector } from '@/navigation/routeSelectors'
import type { MenuRoute } from '@/navigation/types'
import { Navigate, useLocation } from '@/platform/routerAdapter'
import { DataSkeleton } from '@/ui/status/DataSkeleton'
import { PageLayout } from '../shell/PageLayout'
import { laterCode } from '../start/laterCode'
import { ConfirmationWindow } from '../windows/ConfirmationWindow'
import { isAwaitedPage } from './awaitedPage'
import { ErrorBoundary } from './ErrorBoundary'
import { fallbackAddress } from './fallbackAddress'
import { LazyPage } from './LazyPage'
import { RouteTracker } from './RouteTracker'

/** The page at `pfm/:module` also shows these addresses. They are in the route table only for the menus. */
const isPfmEntry = ({ link }: MenuRoute) => /^\/pfm\/[^:]/.test(link)

function elementOf(route: MenuRoute, hasMain: boolean): ReactElement | undefined {
  if (route.pathRedirect !== undefined) return <Navigate to={`/${route.pathRedirect}`} />
  const config = routeRegistry.routeConfigs[route.link]
  if (!config?.component || isPfmEntry(route) || (route.isLogin && hasMain)) return undefined
  return <LazyPage key={route.path} load={config.component} route={{ ...route, ...config }} />
}

const unknownPage = (
  <div className="ryx-coming-page ryx-coming-page--unframed">
    <DataSkeleton kind="operations" />
  </div>
)

/** An address without a page leads to the sign-in, and from there to the page that the customer wanted. */
function UnknownAddress() {
  const location = useLocation()
  const routes = useSelector(allRoutesSelector)
  const isSignedIn = useSelector(state => state.app.userIsAuthorized === true)
  const isAwaited = useSelector(isAwaitedPage(location.pathname))
  if (isAwaited) return unknownPage
  const address = fallbackAddress(location, routes, isSignedIn)
  return address === undefined ? null : <Navigate to={address} />
}

/** Until all pages are known, the address may be one of theirs. */
const unknownAddress = retryingLazy(async () => {
  await laterCode.loadRoutes()
  return UnknownAddress
})

function Fallback() {
  // At the sign-in all pages are known, and the main page opens without a pause.
  const [Judged] = useState(() => (laterCode.hasRoutes() ? UnknownAddress : unknownAddress()))
  return (
    <Suspense fallback={unknownPage}>
      <Judged />
    </Suspense>
  )
}

function Page() {
  const routes = useSelector(allRoutesSelector)
  const pages = useMemo(() => {
    const hasMain = routes.some(({ isMain }) => isMain)
    return routes.map(route => ({ path: route.path, element: elementOf(route, hasMain) })).filter(page => page.element)
  }, [routes])
  return <RoutedPage pages={pages} otherwise={<Fallback />} />
}

/**
 * Shows the page of the current address in its frame. It is memoised, so that other changes, such as a loader, don't
 * redraw it.
 */
export const AppShell = memo(() => (
  <>
    <RouteTracker />
    <PageLayout>
      <ErrorBoundary address={useLocation().pathname}>
        <Page />
      </ErrorBoundary>
    </PageLayout>
    <ConfirmationWindow />
  </>
))
