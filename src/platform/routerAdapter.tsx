import type { ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { UNSAFE_createHashHistory as createHashHistory, type Location, Router } from 'react-router'
import type { Action } from '@/core/store/action'
import type { RootState } from '@/core/store/state'
import { dispatch } from '@/core/store/store'
import { idSequence } from '@/core/utils/idSequence'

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

const stepOf = (state: unknown): number | undefined =>
  typeof state === 'object' && state !== null && 'idx' in state && typeof state.idx === 'number' ? state.idx : undefined

/** How many pages of the client lie before this one in the browser's history. */
export const historyStep = (): number => stepOf(window.history.state) ?? 0

let lastStep = historyStep()

// The browser follows links by itself. Such a step gets its number and key here, before the router reads them.
window.addEventListener('popstate', () => {
  if (stepOf(window.history.state) !== undefined) return
  window.history.replaceState({ usr: null, key: idSequence.next(), idx: lastStep + 1 }, '')
})

routerHistory.listen(({ location }) => {
  lastStep = historyStep()
  dispatch({ type: SET_LOCATION, location })
})

const selectLocation = (state: RootState) => state.routing.location

/** The router around all pages. It shows what the state tree says, so that the two never differ. */
export function RouterAdapterComponent({ children }: { readonly children: ReactNode }) {
  return (
    <Router location={useSelector(selectLocation)} navigationType={routerHistory.action} navigator={routerHistory}>
      {children}
    </Router>
  )
}
