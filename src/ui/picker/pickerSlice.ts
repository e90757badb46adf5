import { declareSlice } from '@/core/store/slice'

interface PickerEntry {
  readonly opened?: boolean
  /** What the customer has typed to find an entry. */
  readonly searchText?: string
}

/** By the id of each picker, so that a page can open and close a picker that another component draws. */
export type PickerState = Readonly<Record<string, PickerEntry>>

declare module '@/core/store/state' {
  interface RootState {
    readonly picker: PickerState
  }
}

const changed = (state: PickerState, id: string, change: PickerEntry) => ({
  ...state,
  [id]: { ...state[id], ...change },
})

const { setSearchText, ...picker } = declareSlice('picker', 'PICKER.', {
  register: (state, id: string) => changed(state, id, { opened: false, searchText: '' }),
  open: (state, id: string) => changed(state, id, { opened: true }),
  close: (state, id: string) => changed(state, id, { opened: false }),
  setSearchText: (state, { id, searchText }: { readonly id: string; readonly searchText: string }) =>
    changed(state, id, { searchText }),
})

export const pickerActions = {
  ...picker,
  setSearchText: (id: string, searchText: string) => setSearchText({ id, searchText }),
}
