import { declareSlice } from '@/core/store/slice'

declare module '@/core/store/state' {
  interface RootState {
    /** The page of the tax questionnaire that is shown, counted from 0. */
    readonly fatca: { readonly stepFatca: { readonly step: number } }
  }
}

export const { goToStep, nextStep, prevStep } = declareSlice('fatca.stepFatca', 'FATCA.', {
  goToStep: (_, step: number) => ({ step }),
  nextStep: ({ step }) => ({ step: step + 1 }),
  prevStep: ({ step }) => ({ step: Math.max(0, step - 1) }),
})
