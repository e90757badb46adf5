import type { ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { UNSAFE_createHashHistory as createHashHistory, type Location, Router } from 'react-router'
import type { Action } from '@/core/store/action'
import type { RootState } from '@/core/store/state'
import { dispatch } from '@/core/store/store'

export interface Routing {
  readonly location: Location
}

declare module '@/core/store/state' {
  interface RootState {
    readonly routing: Routing
  }
}

const SET_LOCATION = 'routerAdapterConstants.SET_LOCATION'

/** The client's pages live in the fragment of the address. Code outside the screens moves through it, too. */
export const routerHistory = createHashHistory({ v5Compat: true })

const isLocation = (value: unknown): value is Location =>
  typeof value === 'object' && value !== null && 'pathname' in value

export function routingReducer(state: Routing = { location: routerHistory.location }, action: Action): Routing {
  return action.type === SET_LOCATION && isLocation(action.location) ? { location: action.location } : state
}

routerHistory.listen(({ location }) => dispatch({ type: SET_LOCATION, location }))

const selectLocation = (state: RootState) => state.routing.location

/** The router around all pages. It shows what the state tree says, so that the two never differ. */
export function RouterAdapterComponent({ children }: { readonly children: ReactNode }) {
  return (
    <Router location={useSelector(selectLocation)} navigationType={routerHistory.action} navigator={routerHistory}>
      {children}
    </Router>
  )
}
