import { memo, type ReactElement, useMemo } from 'react'
import { Navigate, useLocation, useRoutes } from 'react-router'
import { useSelector } from '@/core/store/hooks'
import { routeRegistry } from '@/navigation/routeRegistry'
import { allRoutesSelector, matchesPattern } from '@/navigation/routeSelectors'
import type { MenuRoute } from '@/navigation/types'
import { PageLayout } from '../shell/PageLayout'
import { ConfirmationWindow } from '../windows/ConfirmationWindow'
import { ErrorBoundary } from './ErrorBoundary'
import { fallbackAddress } from './fallbackAddress'
import { LazyPage } from './LazyPage'
import { RouteTracker } from './RouteTracker'

/** The page at `pfm/:module` also shows these addresses. They are in the route table only for the menus. */
const isPfmEntry = ({ link }: MenuRoute) => /^\/pfm\/[^:]/.test(link)

function elementOf(route: MenuRoute, hasMain: boolean): ReactElement | undefined {
  if (route.pathRedirect !== undefined) return <Navigate to={`/${route.pathRedirect}`} replace />
  const config = routeRegistry.routeConfigs[route.link]
  if (!config?.component || isPfmEntry(route) || (route.isLogin && hasMain)) return undefined
  return <LazyPage key={route.path} load={config.component} route={{ ...route, ...config }} />
}

/** An address without a page leads to the sign-in, and from there to the page that the customer wanted. */
function Fallback() {
  const location = useLocation()
  const routes = useSelector(allRoutesSelector)
  const isSignedIn = useSelector(state => state.app.userIsAuthorized === true)
  const address = fallbackAddress(location, routes, isSignedIn)
  return address === undefined ? null : <Navigate to={address} replace />
}

/** The router compares all its routes at every render, so it gets only the ones for this address. */
function Page() {
  const routes = useSelector(allRoutesSelector)
  const { pathname } = useLocation()
  const pages = useMemo(() => {
    const hasMain = routes.some(({ isMain }) => isMain)
    const elements = routes
      .filter(({ path }) => matchesPattern(path, pathname))
      .map(route => ({ path: `/${route.path}`, element: elementOf(route, hasMain) }))
    return [...elements.filter(({ element }) => element), { path: '*', element: <Fallback /> }]
  }, [routes, pathname])
  return useRoutes(pages)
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
