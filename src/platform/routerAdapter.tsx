import type { ReactNode } from 'react'
import { UNSAFE_createHashHistory as createHashHistory, type Location, Router } from 'react-router'
import { useSelector } from '@/core/store/hooks'
import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { recordStep } from './browserSteps'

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

routerHistory.listen(({ action, location }) => {
  recordStep(action)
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
