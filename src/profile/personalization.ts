import { declareSlice } from '@/core/store/slice'

/** What the bank keeps of the customer's own settings, by the keys of the screens they belong to. */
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

export const personalizationActions = declareSlice('personalization', 'Personalization.', {
  getItem: item,
  setItem: item,
})
