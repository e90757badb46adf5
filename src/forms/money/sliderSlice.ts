import type { Action } from '@/core/store/action'

interface SliderValue {
  readonly id: string
  readonly value: unknown
}

interface Sliders {
  readonly sliders: readonly SliderValue[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly slider: Sliders
  }
}

export const sliderActionTypes = {
  SET_VALUE: 'SLIDER.SET_VALUE',
  UPDATE_VALUE: 'SLIDER.UPDATE_VALUE',
  UPDATE_ALL: 'SLIDER.UPDATE_ALL',
  CLEAN_VALUES: 'SLIDER.CLEAN_VALUES',
} as const

export const sliderActions = {
  setValue: (slider: SliderValue) => ({ type: sliderActionTypes.SET_VALUE, slider }) as const,
  /** With `forceSet` a slider that nobody knows yet is added. */
  updateValue: (slider: SliderValue, params: { readonly forceSet?: boolean } = {}) =>
    ({ type: sliderActionTypes.UPDATE_VALUE, slider, params }) as const,
  updateAll: (sliders: readonly SliderValue[]) => ({ type: sliderActionTypes.UPDATE_ALL, sliders }) as const,
  cleanValues: () => ({ type: sliderActionTypes.CLEAN_VALUES }) as const,
}

type SliderAction = ReturnType<(typeof sliderActions)[keyof typeof sliderActions]>
const ownTypes: ReadonlySet<string> = new Set(Object.values(sliderActionTypes))
const isSliderAction = (action: Action | SliderAction): action is SliderAction => ownTypes.has(action.type)

const initial: Sliders = { sliders: [] }

/** The values of sliders by their ids. */
export function sliderReducer(state: Sliders = initial, action: Action): Sliders {
  if (!isSliderAction(action)) return state
  const { sliders } = state
  const withValues = (given: readonly SliderValue[]) => ({
    sliders: sliders.map(slider => ({ ...slider, ...given.find(({ id }) => id === slider.id) })),
  })
  switch (action.type) {
    case sliderActionTypes.SET_VALUE:
      return { sliders: [...sliders, action.slider] }
    case sliderActionTypes.UPDATE_VALUE: {
      const isKnown = sliders.some(({ id }) => id === action.slider.id)
      return !isKnown && action.params.forceSet ? { sliders: [...sliders, action.slider] } : withValues([action.slider])
    }
    case sliderActionTypes.UPDATE_ALL:
      return withValues(action.sliders)
    case sliderActionTypes.CLEAN_VALUES:
      return initial
  }
}
