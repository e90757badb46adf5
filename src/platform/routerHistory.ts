import { declareSlice } from '@/core/store/slice'
import { idSequence } from '@/core/utils/idSequence'
import { holdsStep, recordStep, type StepKind, writeStep } from './browserSteps'

export interface Location {
  readonly pathname: string
  /** Begins with "?" or is empty. */
  readonly search: string
  /** The same with "#". */
  readonly hash: string
  /** What the code that led here hands over to the page. */
  readonly state?: unknown
  /** Names the step in the browser's history. */
  readonly key: string
}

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

function partsOf(address: string): Pick<Location, 'pathname' | 'search' | 'hash'> {
  const [, pathname = '', search = '', hash = ''] = /^\/?([^?#]*)(\?[^#]*)?(#.*)?/.exec(address) ?? []
  return { pathname: `/${pathname}`, search: search === '?' ? '' : search, hash }
}

function currentLocation(): Location {
  const { usr: state, key = 'default' } = window.history.state ?? {}
  return { ...partsOf(window.location.hash.slice(1)), state, key }
}

function arrive(action: StepKind, location: Location) {
  routerHistory.action = action
  routerHistory.location = location
  recordStep(action)
  setLocation(location)
}

function move(action: 'PUSH' | 'REPLACE', address: string, state: unknown) {
  const location = { ...partsOf(address), state, key: idSequence.next() }
  const href = `#${location.pathname}${location.search}${location.hash}`
  try {
    writeStep(action, { usr: state, key: location.key }, href)
  } catch {
    // An iPhone allows a hundred of these steps in half a minute, and any number of links.
    window.location.assign(href)
    return
  }
  arrive(action, location)
}

/** The page is named in the fragment of the address. Code outside the screens also moves through this history. */
export const routerHistory = {
  /** How the open page was reached. */
  action: 'POP' as StepKind,
  location: currentLocation(),
  push: (address: string, state?: unknown) => move('PUSH', address, state),
  replace: (address: string, state?: unknown) => move('REPLACE', address, state),
  go: (steps: number) => window.history.go(steps),
}

window.addEventListener('popstate', () => {
  if (!holdsStep()) arrive('POP', currentLocation())
})
