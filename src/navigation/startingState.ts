/*
 * Starts the store with no routes and no custom address.
 */
import type { StartingState } from '@/core/store/state'

export const navigationState: StartingState<'menu' | 'customURL'> = {
  menu: { routes: [], allRoutes: [] },
  customURL: { url: null, urlOriginType: null },
}
