import type { ReactNode } from 'react'
import { UNSAFE_createHashHistory as createHashHistory, type Location, Router } from 'react-router'
import { useSelector } from '@/core/store/hooks'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { idSequence } from '@/core/utils/idSequence'

export interface Routing {
  readonly location: Location
}

declare module '@/core/store/state' {
  interface RootState {
    readonly routing: Routing
  }
}

const { setLocation } = declareSlice('routing', 'routerAdapterConstants.', {
  setLocation: (_, location: Location) => ({ location }),
})

/** The page is named in the fragment of the address. Code outside the screens also moves through this history. */
export const routerHistory = createHashHistory({ v5Compat: true })

const stepOf = (state: unknown): number | undefined =>
  typeof state === 'object' && state !== null && 'idx' in state && typeof state.idx === 'number' ? state.idx : undefined

/** How many pages of the client come before this one in the browser's history. */
export const historyStep = (): number => stepOf(window.history.state) ?? 0

let lastStep = historyStep()

// A step that the browser made by itself, for a link, gets its number and key here, before the router reads them.
window.addEventListener('popstate', () => {
  if (stepOf(window.history.state) !== undefined) return
  window.history.replaceState({ usr: null, key: idSequence.next(), idx: lastStep + 1 }, '')
})

routerHistory.listen(({ location }) => {
  lastStep = historyStep()
  setLocation(location)
})

const selectLocation = (state: RootState) => state.routing.location

/** The router around all pages. It takes the location from the state tree, so that the two never differ. */
export function RouterAdapterComponent({ children }: { readonly children: ReactNode }) {
  return (
    <Router location={useSelector(selectLocation)} navigationType={routerHistory.action} navigator={routerHistory}>
      {children}
    </Router>
  )
}
