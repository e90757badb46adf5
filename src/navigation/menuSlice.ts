import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'
import type { MenuRoute } from './types'

export interface MenuState {
  /** The pages that the customer can open now. */
  readonly routes: readonly MenuRoute[]
  readonly allRoutes: readonly MenuRoute[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly menu: MenuState
  }
}

export const menuActionTypes = { INIT_ROUTES: 'MENU.INIT_ROUTES' } as const

export const setRoutes = (routes: readonly MenuRoute[], allRoutes: readonly MenuRoute[]) =>
  dispatch({ type: menuActionTypes.INIT_ROUTES, routes, allRoutes })

const initial: MenuState = { routes: [], allRoutes: [] }

const isRoutes = (value: unknown): value is readonly MenuRoute[] => Array.isArray(value)

export const menuReducer = (state: MenuState = initial, { type, routes, allRoutes }: Action): MenuState =>
  type === menuActionTypes.INIT_ROUTES && isRoutes(routes) && isRoutes(allRoutes) ? { routes, allRoutes } : state
