import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'

/** What the customer's moves through the client tell the bank's fraud protection. */
export interface TransitionFlags {
  /** The moves follow each other at the pace of a machine. */
  readonly robTag01: boolean
  /** The moves follow each other faster than a person reads. */
  readonly robTag02: boolean
  /** The page was not reached through the client's own links. */
  readonly robTag03: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly senderIndicatorFA: TransitionFlags
  }
}

export const transitionIndicatorTypes = {
  SET_INTERVAL: 'SENDER_INDICATOR_FA.SET_INTERVAL',
  SET_FREQUENCY: 'SENDER_INDICATOR_FA.SET_FREQUENCY',
  SET_REFERRER: 'SENDER_INDICATOR_FA.SET_REFERRER',
  RESET_REFERRER: 'SENDER_INDICATOR_FA.RESET_REFERRER',
} as const

const initial: TransitionFlags = { robTag01: false, robTag02: false, robTag03: true }

export function senderIndicatorReducer(state: TransitionFlags = initial, action: Action): TransitionFlags {
  switch (action.type) {
    case transitionIndicatorTypes.SET_INTERVAL:
      return { ...state, robTag01: action.flag === true }
    case transitionIndicatorTypes.SET_FREQUENCY:
      return { ...state, robTag02: action.flag === true }
    case transitionIndicatorTypes.SET_REFERRER:
      return { ...state, robTag03: false }
    case transitionIndicatorTypes.RESET_REFERRER:
      return { ...state, robTag03: true }
    default:
      return state
  }
}

export const transitionIndicatorActions = {
  setTransitionsInterval(flag: boolean) {
    dispatch({ type: transitionIndicatorTypes.SET_INTERVAL, flag })
  },
  setTransitionsFrequency(flag: boolean) {
    dispatch({ type: transitionIndicatorTypes.SET_FREQUENCY, flag })
  },
  setTransitionsReferrer() {
    dispatch({ type: transitionIndicatorTypes.SET_REFERRER })
  },
  resetTransitionsReferrer() {
    dispatch({ type: transitionIndicatorTypes.RESET_REFERRER })
  },
}

/** Milliseconds: a person does not open pages faster, nor keep his pace so evenly. */
const fastestReading = 500
const evenness = 50
const watchedMoves = 5

let moves: readonly number[] = []
let isOwnMove = false

const intervals = () => moves.slice(1).map((time, index) => time - (moves[index] ?? time))

/** Judges the moves; the route tracker calls the checks at each change of the page. */
export const transitionIndicators = {
  /** Says that the client itself makes the next move. */
  turnTrigger(flag: boolean) {
    isOwnMove = flag
  },

  /** Comes first: it also takes note of the move. */
  checkSameSpeed() {
    moves = [...moves, Date.now()].slice(-watchedMoves)
    const steps = intervals()
    const isEven = moves.length === watchedMoves && Math.max(...steps) - Math.min(...steps) < evenness
    transitionIndicatorActions.setTransitionsInterval(isEven)
  },

  checkTransitionSpeed() {
    const last = intervals().at(-1)
    transitionIndicatorActions.setTransitionsFrequency(last !== undefined && last < fastestReading)
  },

  checkReferrer() {
    if (isOwnMove) transitionIndicatorActions.setTransitionsReferrer()
    else transitionIndicatorActions.resetTransitionsReferrer()
    isOwnMove = false
  },
}
