import { declareSlice } from '@/core/store/slice'

/** The customer's own settings that the bank stores, by the keys of their screens. */
export interface Personalization {
  readonly personalization: Readonly<Record<string, unknown>>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly personalization: Personalization
  }
}

const item = {
  success: ({ personalization }: Personalization, data: unknown, key: string) => ({
    personalization: { ...personalization, [key]: data },
  }),
}

/** @public */
export const personalizationActions = declareSlice('personalization', 'Personalization.', {
  getItem: item,
  setItem: item,
})
