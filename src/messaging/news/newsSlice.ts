import { declareSlice } from '@/core/store/slice'

declare module '@/core/store/state' {
  interface RootState {
    readonly news: {
      /** Mandatory items that have held the customer up in this session. */
      readonly shown: readonly string[]
      /** False while the page lists the notices. */
      readonly isNewsActive: boolean
    }
  }
}

export const newsSlice = declareSlice('news', 'NEWS.', {
  addNewsShown: (state, id: string) => ({ ...state, shown: [...state.shown, id] }),
  setNewsActive: (state, isNewsActive: boolean) => ({ ...state, isNewsActive }),
})
