/*
 * Keeps the list of step names and the active one, and moves between them. Moves go through
 * `goTo`, which also sets whether the header's arrow belongs to the flow.
 */
import { declareSlice } from '@/core/store/slice'
import { uiState } from '../startingState'

/** The named steps of a flow inside one page or window. */
export interface StepsState {
  readonly steps: readonly string[] | null
  readonly activeStep: string | null
  /** The header's back arrow leads to the previous step, not off the page. */
  readonly useInheader: boolean
}

declare module '@/core/store/state' {
  interface RootState {
    readonly steps: StepsState
  }
}

/**
 * The arrow is taken over on every step but the first.
 */
const goTo = (state: StepsState, activeStep: string | null): StepsState => ({
  ...state,
  activeStep,
  useInheader: activeStep !== state.steps?.[0],
})

/**
 * Gives -1 if no step is active. Names should be unique, as the first match counts.
 */
const indexOf = ({ steps, activeStep }: StepsState) => (steps && activeStep !== null ? steps.indexOf(activeStep) : -1)

export const stepsActions = declareSlice('steps', 'MODAL.', {
  initSteps: (state, steps: readonly string[]) =>
    steps[0] === undefined ? state : { ...state, steps, activeStep: steps[0] },
  setStep: (state, step: string) => goTo(state, step),
  setNextStep(state) {
    // Past the last step this is `undefined`, and the state stays.
    const next = state.steps?.[indexOf(state) + 1]
    return next === undefined ? state : goTo(state, next)
  },
  setPrevStep(state) {
    const index = indexOf(state)
    return index === 0 || !state.steps ? uiState.steps : goTo(state, state.steps[index - 1] ?? null)
  },
  clearSteps: () => uiState.steps,
  setUseInHeader: (state, useInheader: boolean) => ({ ...state, useInheader }),
})
