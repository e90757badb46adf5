import { type ReactElement, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { Navigate, useLocation, useRoutes } from 'react-router'
import type { RootState } from '@/core/store/state'
import { routeRegistry } from '@/navigation/routeRegistry'
import { allRoutesSelector } from '@/navigation/routeSelectors'
import type { MenuRoute } from '@/navigation/types'
import { PageLayout } from '../shell/PageLayout'
import { ConfirmationWindow } from '../windows/ConfirmationWindow'
import { ErrorBoundary } from './ErrorBoundary'
import { fallbackAddress } from './fallbackAddress'
import { LazyPage } from './LazyPage'
import { RouteTracker } from './RouteTracker'

/** The page behind `pfm/:module` shows these; they stand in the table for the menus. */
const isPfmEntry = ({ link }: MenuRoute) => /^\/pfm\/[^:]/.test(link)

function elementOf(route: MenuRoute, hasMain: boolean): ReactElement | undefined {
  if (route.pathRedirect !== undefined) return <Navigate to={`/${route.pathRedirect}`} replace />
  const config = routeRegistry.routeConfigs[route.link]
  if (!config?.component || isPfmEntry(route) || (route.isLogin && hasMain)) return undefined
  return <LazyPage key={route.path} load={config.component} route={{ ...route, ...config }} />
}

/** An address without a page leads to the sign-in, and from there on to where the customer wanted to go. */
function Fallback() {
  const location = useLocation()
  const routes = useSelector(allRoutesSelector)
  const isSignedIn = useSelector((state: RootState) => state.app.userIsAuthorized === true)
  const address = fallbackAddress(location, routes, isSignedIn)
  return address === undefined ? null : <Navigate to={address} replace />
}

function Page() {
  const routes = useSelector(allRoutesSelector)
  const pages = useMemo(() => {
    const hasMain = routes.some(({ isMain }) => isMain)
    const elements = routes.map(route => ({ path: `/${route.path}`, element: elementOf(route, hasMain) }))
    return [...elements.filter(({ element }) => element), { path: '*', element: <Fallback /> }]
  }, [routes])
  return useRoutes(pages)
}

/** Shows the page of the address in its frame. */
export const AppShell = () => (
  <>
    <RouteTracker />
    <PageLayout>
      <ErrorBoundary address={useLocation().pathname}>
        <Page />
      </ErrorBoundary>
    </PageLayout>
    <ConfirmationWindow />
  </>
)
