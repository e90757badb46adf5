import type { RootState } from '@/core/store/state'
import { matchesPattern, routeSelectors } from './routeSelectors'

/** The module of the outside finance service that draws the pages of its section. */
export const getModuleName = ({ app }: RootState) => (app.mobile ? 'mobile-main' : 'main')

export const isCashOffPageSelector = (state: RootState): boolean =>
  matchesPattern('/pfm/:module', routeSelectors.currentRoute(state)?.link ?? '')

/** Lets the module on the page step back; resolves to true if it has. Undefined if there is no module. */
export const navigateBack = (state: RootState): Promise<unknown> | undefined =>
  isCashOffPageSelector(state) ? state.PFM.modules[getModuleName(state)].data?.runMethod?.('navigateBack') : undefined
