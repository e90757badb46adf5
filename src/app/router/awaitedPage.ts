import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { requestsFor } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { routeRegistry } from '@/navigation/routeRegistry'
import { matchesPattern } from '@/navigation/routeSelectors'

/**
 * Whether the address names a page of which it isn't known yet if the customer may open it. It stays so until the list
 * of their pages has been renewed.
 */
export const isAwaitedPage =
  (pathname: string) =>
  (state: RootState): boolean => {
    const page = state.menu.allRoutes.find(({ awaits, path }) => awaits && matchesPattern(path, pathname))
    if (!page?.awaits || !state.app.userIsAuthorized || requestsFor([page.awaits], state).length === 0) return false
    const { status } = selectData(page.awaits, true)(state)
    const isKnown = status === dataIds.FETCHED || status === dataIds.FETCH_ERROR
    return !isKnown || routeRegistry.getRoutes(state).some(({ path }) => path === page.path)
  }
