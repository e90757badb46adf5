import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'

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

export const stepsActionTypes = {
  INIT_STEPS: 'MODAL.INIT_STEPS',
  SET_STEP: 'MODAL.SET_STEP',
  SET_NEXT_STEP: 'MODAL.SET_NEXT_STEP',
  CLEAR_STEPS: 'MODAL.CLEAR_STEPS',
  SET_PREV_STEP: 'MODAL.SET_PREV_STEP',
  SET_USE_IN_HEADER: 'MODAL.SET_USE_IN_HEADER',
} as const

const initial: StepsState = { steps: null, activeStep: null, useInheader: false }

const goTo = (state: StepsState, activeStep: string | null): StepsState => ({
  ...state,
  activeStep,
  useInheader: activeStep !== state.steps?.[0],
})

export function stepsReducer(state: StepsState = initial, action: Action): StepsState {
  const { steps } = state
  const index = steps && state.activeStep !== null ? steps.indexOf(state.activeStep) : -1
  switch (action.type) {
    case stepsActionTypes.INIT_STEPS:
      return Array.isArray(action.steps) && action.steps.length > 0
        ? { ...state, steps: action.steps, activeStep: action.steps[0] }
        : state
    case stepsActionTypes.SET_STEP:
      return typeof action.step === 'string' ? goTo(state, action.step) : state
    case stepsActionTypes.SET_NEXT_STEP: {
      const next = steps?.[index + 1]
      return next === undefined ? state : goTo(state, next)
    }
    case stepsActionTypes.SET_PREV_STEP:
      return index === 0 || !steps ? initial : goTo(state, steps[index - 1] ?? null)
    case stepsActionTypes.CLEAR_STEPS:
      return initial
    case stepsActionTypes.SET_USE_IN_HEADER:
      return { ...state, useInheader: action.useInHeader === true }
    default:
      return state
  }
}

export const stepsActions = {
  initSteps: (steps: readonly string[]) => dispatch({ type: stepsActionTypes.INIT_STEPS, steps }),
  setStep: (step: string) => dispatch({ type: stepsActionTypes.SET_STEP, step }),
  setNextStep: () => dispatch({ type: stepsActionTypes.SET_NEXT_STEP }),
  setPrevStep: () => dispatch({ type: stepsActionTypes.SET_PREV_STEP }),
  clearSteps: () => dispatch({ type: stepsActionTypes.CLEAR_STEPS }),
  setUseInHeader: (useInHeader: boolean) => dispatch({ type: stepsActionTypes.SET_USE_IN_HEADER, useInHeader }),
}
