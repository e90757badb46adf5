import { declareSlice } from '@/core/store/slice'

declare module '@/core/store/state' {
  interface RootState {
    readonly news: {
      /** The ids of mandatory items that the customer has closed unread in this session. */
      readonly shown: readonly string[]
      /** False while the page shows the notices. */
      readonly isNewsActive: boolean
    }
  }
}

export const newsSlice = declareSlice('news', 'NEWS.', {
  addNewsShown: (state, id: string) => ({ ...state, shown: [...state.shown, id] }),
  setNewsActive: (state, isNewsActive: boolean) => ({ ...state, isNewsActive }),
})
