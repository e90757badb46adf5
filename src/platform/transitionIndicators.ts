import { declareSlice } from '@/core/store/slice'

/** Signs of a robot in the moves between pages, for the bank's fraud protection. */
export interface TransitionFlags {
  /** The intervals between the moves are too even for a person. */
  readonly robTag01: boolean
  /** The last move came faster than a person reads. */
  readonly robTag02: boolean
  /** The page was not reached through the client's own links. */
  readonly robTag03: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly senderIndicatorFA: TransitionFlags
  }
}

const flags = declareSlice('senderIndicatorFA', 'SENDER_INDICATOR_FA.', {
  setInterval: (state, robTag01: boolean) => ({ ...state, robTag01 }),
  setFrequency: (state, robTag02: boolean) => ({ ...state, robTag02 }),
  setReferrer: state => ({ ...state, robTag03: false }),
  resetReferrer: state => ({ ...state, robTag03: true }),
})

export const transitionIndicatorActions = {
  setTransitionsInterval: flags.setInterval,
  setTransitionsFrequency: flags.setFrequency,
  setTransitionsReferrer: flags.setReferrer,
  resetTransitionsReferrer: flags.resetReferrer,
}

/** In milliseconds. A person doesn't open pages faster than this. */
const shortestInterval = 500
/** In milliseconds. The intervals between a person's moves differ by more. */
const smallestDifference = 50
const watchedMoves = 5

let moves: readonly number[] = []
let isOwnMove = false

const intervals = () => moves.slice(1).map((time, index) => time - (moves[index] ?? time))

/** Sets the flags. The route tracker calls the checks at each change of the page. */
export const transitionIndicators = {
  /** Called before a move that the client itself makes. */
  turnTrigger(flag: boolean) {
    isOwnMove = flag
  },

  /** Called first of the checks, since it also records the move. */
  checkSameSpeed() {
    moves = [...moves, Date.now()].slice(-watchedMoves)
    const steps = intervals()
    const isEven = moves.length === watchedMoves && Math.max(...steps) - Math.min(...steps) < smallestDifference
    transitionIndicatorActions.setTransitionsInterval(isEven)
  },

  checkTransitionSpeed() {
    const last = intervals().at(-1)
    transitionIndicatorActions.setTransitionsFrequency(last !== undefined && last < shortestInterval)
  },

  checkReferrer() {
    if (isOwnMove) transitionIndicatorActions.setTransitionsReferrer()
    else transitionIndicatorActions.resetTransitionsReferrer()
    isOwnMove = false
  },
}
