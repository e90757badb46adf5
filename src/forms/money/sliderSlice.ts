import { declareSlice } from '@/core/store/slice'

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

const withValues = ({ sliders }: Sliders, given: readonly SliderValue[]): Sliders => ({
  sliders: sliders.map(slider => ({ ...slider, ...given.find(({ id }) => id === slider.id) })),
})

const withAdded = ({ sliders }: Sliders, slider: SliderValue): Sliders => ({ sliders: [...sliders, slider] })

/** The values of sliders by their ids. @public */
export const sliderActions = declareSlice('slider', 'SLIDER.', {
  setValue: withAdded,
  /** With `forceSet` a slider that isn't in the list yet is added. */
  updateValue: (state, { forceSet, ...slider }: SliderValue & { readonly forceSet?: boolean }) =>
    forceSet && !state.sliders.some(({ id }) => id === slider.id)
      ? withAdded(state, slider)
      : withValues(state, [slider]),
  updateAll: withValues,
  cleanValues: () => ({ sliders: [] }),
})
