import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { isOwnAddress, ownPageOf } from '@/platform/openLink'
import { hasPage } from './routeSelectors'

/**
 * Whether the address is a page of the client that the bank has switched off for this customer. Somebody signed out is
 * led there by way of the sign-in.
 */
export const isClosedPage =
  (address: string | undefined) =>
  ({ app, menu }: Pick<RootState, 'app' | 'menu'>): boolean => {
    if (!address || !app.userIsAuthorized || !isOwnAddress(address)) return false
    const page = ownPageOf(address)
    return hasPage(menu.allRoutes, page) && !hasPage(menu.routes, page)
  }

/** All links ask this, so that nothing offers a closed page. */
export const useIsClosed = (address: string | undefined): boolean => useSelector(isClosedPage(address))

/** The same for many addresses. */
export function useClosedPages(): (address: string | undefined) => boolean {
  const app = useSelector(state => state.app)
  const menu = useSelector(state => state.menu)
  return address => isClosedPage(address)({ app, menu })
}
