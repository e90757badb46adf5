/*
 * Picks the replacement from the routes known at the moment. A `redirect` in the query is tried
 * first; without it a signed-in customer goes to the main page, and others go to the login page
 * with their address carried along.
 */
import { matchesPattern } from '@/navigation/routeSelectors'
import type { MenuRoute } from '@/navigation/types'
import {
  getPathnameFromInnerLink,
  type InnerLocation,
  makeRedirectPathname,
  parseQueryStringFromLocation,
} from '@/platform/urlHelpers'

/** The address that replaces one without a page. Undefined while the pages are not known. */
export function fallbackAddress(
  location: InnerLocation,
  routes: readonly MenuRoute[],
  isSignedIn: boolean,
): string | undefined {
  const main = routes.find(({ isMain }) => isMain)
  const login = routes.find(({ isLogin }) => isLogin)
  const start = main ?? login
  const wanted = parseQueryStringFromLocation(location)?.redirect
  if (wanted) {
    const { pathname, search } = getPathnameFromInnerLink(wanted)
    // The login route doesn't count as a wanted page, so a `redirect` that fits only this route
    // ends at `start`.
    const isPage = routes.some(route => !route.isLogin && matchesPattern(route.path, pathname))
    return isPage ? pathname + search : start && `/${start.path}`
  }
  if (isSignedIn) return main && `/${main.path}`
  return login && makeRedirectPathname(location, `/${login.path}`)
}
