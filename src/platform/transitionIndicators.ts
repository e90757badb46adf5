import { declareSlice } from '@/core/store/slice'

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
