import { idSequence } from '@/core/utils/idSequence'
import { isRecord } from '@/core/utils/paths'

/** What a step back means to the page that is open. Set by `navigation/backButton.ts`. */
interface BackRule {
  /** Whether something on the page has to close, or to go back, before the page is left. */
  readonly isHeld: () => boolean
  /** Called for the browser's Back in place of leaving the page. */
  readonly goBack: () => void
  /** Whether the customer may open the page. One that is closed to them is passed over. */
  readonly isOpen: (pathname: string) => boolean
}

let rule: BackRule = { isHeld: () => false, goBack: () => undefined, isOpen: () => true }

const numberOf = (state: unknown): number | undefined =>
  isRecord(state) && typeof state.idx === 'number' ? state.idx : undefined

/** How many steps of the client come before this one in the browser's history. */
export const historyStep = (): number => numberOf(window.history.state) ?? 0

const currentStep = () => ({
  number: historyStep(),
  state: window.history.state,
  address: window.location.href,
  pathname: window.location.hash.slice(1).split('?')[0] ?? '',
})

/** The step whose page is on the screen. The browser may be at another one for a moment. */
let shown = currentStep()

/** The numbers of the steps to which no way leads any more. */
const ended = new Set<number>()

/** The move that the client has asked for, until the browser has made it. */
let asked: { readonly kind: 'step' | 'page'; readonly otherwise: () => void } | undefined

/** The steps that have others of the same number on top of what frames have left. */
const covered = new Set<number>()
/** These others are counted, so that a step back can be told from one forward. */
let covers = 0
const coverOf = (state: unknown): number => (isRecord(state) && typeof state.cover === 'number' ? state.cover : 0)
let shownCover = coverOf(window.history.state)

/** The first two steps show the same page. */
let isFirstDoubled = false
let isReturning = false
/** At first, whether the browser knows this step: then the page was loaded anew. */
let isReturn = numberOf(window.history.state) !== undefined
let isLink = false
/** The address that the end of a session has closed. The customer comes back to it when they sign in again. */
let interrupted: string | undefined

if (!isReturn) window.history.replaceState({ ...window.history.state, idx: 0 }, '')

/** `POP` is a way back, or forward again. */
export type StepKind = 'PUSH' | 'REPLACE' | 'POP'

/** Writes a step of the router's into the browser's history, with its number. */
export function writeStep(
  kind: 'PUSH' | 'REPLACE',
  step: { readonly usr: unknown; readonly key: string },
  href: string,
) {
  if (kind === 'PUSH') window.history.pushState({ ...step, idx: historyStep() + 1 }, '', href)
  else window.history.replaceState({ ...step, idx: historyStep(), cover: shownCover }, '', href)
}

/** Whether the page on the screen is the sign-in that leads on to this address. */
function leadsBackTo(address: string): boolean {
  const wanted = new URLSearchParams(shown.address.split('?')[1]).get('redirect')
  return shown.pathname === '/' && wanted !== null && address.endsWith(`#${wanted}`)
}

/** For the router, which calls it after each move. */
export function recordStep(action: StepKind) {
  const { pathname, address } = shown
  shown = currentStep()
  if (action === 'PUSH' && leadsBackTo(address)) interrupted = address
  // The browser makes the step of a link by itself, and the router takes that for a way back.
  const isNew = action === 'PUSH' || isLink
  if (isNew || action === 'REPLACE') ended.delete(shown.number)
  if (isNew && shown.number === 1) isFirstDoubled = false
  if (isNew) covered.delete(shown.number)
  shownCover = coverOf(window.history.state)
  // A page that changes its own address is still the same page.
  if (action !== 'REPLACE' || shown.pathname !== pathname) {
    const isResumed = shown.address === interrupted
    isReturn = isResumed || (action === 'POP' && !isLink)
    if (isResumed) interrupted = undefined
  }
  isLink = false
}

/** Whether the open page was reached by going back (or forward again) or loaded anew, not opened by a link. */
export const hasReturned = (): boolean => isReturn

/** The step of a form whose document is signed: no way back leads to it. */
export function endStep(number: number) {
  ended.add(number)
  if (number === 1 && isFirstDoubled) ended.add(0)
}

/**
 * Gives the first page a step before it. Without one, the browser's Back would leave the client together with what is
 * open over the page.
 */
export function keepFirstStep() {
  if (historyStep() > 0) return
  window.history.pushState({ ...window.history.state, idx: 1 }, '')
  isFirstDoubled = true
  shown = currentStep()
}

/**
 * Called when a frame has gone that led its customer from page to page. The browser keeps a step for each of these pages
 * and tells nobody when it goes back over one, so that a Back would seem to do nothing. It is heard from here.
 */
export function coverFrameSteps() {
  covers += 1
  window.history.pushState({ ...window.history.state, cover: covers }, '')
  covered.add(shown.number)
  shownCover = covers
}

/** Goes to the client's step before this one. Where the browser can, it passes over what frames have left. */
function goOnBack() {
  const { navigation } = window
  const steps = navigation?.canGoBack && navigation.back?.()
  if (!steps) return window.history.back()
  for (const end of [steps.committed, steps.finished]) end?.catch(() => undefined)
}

/** The browser has reached another step of the same number. */
function passFrameSteps() {
  const cover = coverOf(window.history.state)
  const isForward = cover > shownCover
  shownCover = cover
  if (isForward) return
  if (asked || !rule.isHeld()) return goOnBack()
  coverFrameSteps()
  rule.goBack()
}

/** Goes exactly one step back, such as from the address of a window to that of the page under it. */
export function goStepBack() {
  asked = { kind: 'step', otherwise: () => undefined }
  goOnBack()
}

/** Goes to the page before this one. `otherwise` is called if there is none. */
export function goPageBack(otherwise: () => void) {
  if (historyStep() === 0) return otherwise()
  asked = { kind: 'page', otherwise }
  goOnBack()
}

export function followBack(backRule: BackRule) {
  rule = backRule
}

/** The same page with another query doesn't count as the page before. */
const isPassed = ({ number, pathname }: typeof shown) =>
  ended.has(number) || pathname === shown.pathname || !rule.isOpen(pathname)

/** Called when the first step is reached and is none to stop at: the page on the screen takes its place. */
function leaveFirstStep(otherwise: (() => void) | undefined) {
  window.history.replaceState({ ...shown.state, idx: 0 }, '', shown.address)
  shown = currentStep()
  if (otherwise) otherwise()
  else window.history.back()
}

/** Judges a step that the browser has made. Returns true if the router must not see it. */
export function holdsStep(): boolean {
  const step = currentStep()
  if (numberOf(step.state) === undefined) {
    // A step that the browser made by itself, for a link, gets its number and key before the router reads them.
    window.history.replaceState({ usr: null, key: idSequence.next(), idx: shown.number + 1 }, '')
    isLink = true
    return false
  }
  if (step.number === shown.number) {
    if (isReturning) {
      shownCover = coverOf(window.history.state)
      rule.goBack()
    } else if (covered.has(step.number)) passFrameSteps()
    isReturning = false
    return true
  }
  const wanted = asked
  if (step.number > shown.number && ended.has(step.number)) {
    window.history.forward()
    return true
  }
  if (step.number > shown.number || wanted?.kind === 'step') {
    asked = undefined
    return false
  }
  if (!wanted && rule.isHeld()) {
    isReturning = true
    window.history.go(shown.number - step.number)
    return true
  }
  if (!isPassed(step)) {
    asked = undefined
    return false
  }
  if (step.number > 0) goOnBack()
  else {
    asked = undefined
    leaveFirstStep(wanted?.otherwise)
  }
  return true
}
