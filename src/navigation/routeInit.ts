import { getState } from '@/core/store/store'
import { bankServiceLinks } from './bankServices'
import { setRoutes } from './menuSlice'
import { routeRegistry } from './routeRegistry'
import type { MenuRoute } from './types'

const isSame = (routes: readonly MenuRoute[], others: readonly MenuRoute[]) =>
  routes.length === others.length &&
  routes.every(({ link, pathRedirect }, index) => {
    const other = others[index]
    return link === other?.link && pathRedirect === other.pathRedirect
  })

/** Updates the list of the customer's pages. Called after a sign-in, a sign-out, a resize and a change of rights. */
export function initRoutes() {
  const state = getState()
  const links = state.app.userIsAuthorized ? bankServiceLinks(state) : []
  const routes = [...routeRegistry.getRoutes(state), ...links]
  const allRoutes = [...routeRegistry.getAllRoutes(state), ...links]
  // Most resizes don't change the routes, and then nothing has to be drawn again.
  if (!isSame(routes, state.menu.routes) || !isSame(allRoutes, state.menu.allRoutes)) setRoutes(routes, allRoutes)
}
