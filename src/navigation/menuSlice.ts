/*
 * Keeps the customer's route lists in the store. setRoutes replaces both at once, so they can't
 * get out of step.
 */
import { declareSlice } from '@/core/store/slice'
import type { MenuRoute } from './types'

export interface MenuState {
  /** The pages that the customer can open now. */
  readonly routes: readonly MenuRoute[]
  /**
   * Also holds pages closed to this customer: one that is here but not in routes counts as
   * switched off.
   */
  readonly allRoutes: readonly MenuRoute[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly menu: MenuState
  }
}

const { initRoutes } = declareSlice('menu', 'MENU.', { initRoutes: (_, menu: MenuState) => menu })

export const setRoutes = (routes: readonly MenuRoute[], allRoutes: readonly MenuRoute[]) =>
  initRoutes({ routes, allRoutes })
