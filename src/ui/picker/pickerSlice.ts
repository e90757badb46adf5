import type { Action } from '@/core/store/action'
import { dispatch } from '@/core/store/store'

interface PickerEntry {
  readonly opened?: boolean
  /** What the customer has typed to find an entry. */
  readonly searchText?: string
}

/** By the id of each picker, so that a page can open and close it without holding it. */
export type PickerState = Readonly<Record<string, PickerEntry>>

declare module '@/core/store/state' {
  interface RootState {
    readonly picker: PickerState
  }
}

export const pickerActionTypes = {
  REGISTER: 'PICKER.REGISTER',
  OPEN: 'PICKER.OPEN',
  CLOSE: 'PICKER.CLOSE',
  SET_SEARCH_TEXT: 'PICKER.SET_SEARCH_TEXT',
} as const

function changedBy(action: Action): PickerEntry | undefined {
  switch (action.type) {
    case pickerActionTypes.REGISTER:
      return { opened: false, searchText: '' }
    case pickerActionTypes.OPEN:
      return { opened: true }
    case pickerActionTypes.CLOSE:
      return { opened: false }
    case pickerActionTypes.SET_SEARCH_TEXT:
      return { searchText: String(action.searchText) }
    default:
      return undefined
  }
}

export function pickerReducer(state: PickerState = {}, action: Action): PickerState {
  const change = changedBy(action)
  if (!change) return state
  const id = String(action.id)
  return { ...state, [id]: { ...state[id], ...change } }
}

export const pickerActions = {
  register: (id: string) => dispatch({ type: pickerActionTypes.REGISTER, id }),
  open: (id: string) => dispatch({ type: pickerActionTypes.OPEN, id }),
  close: (id: string) => dispatch({ type: pickerActionTypes.CLOSE, id }),
  setSearchText: (id: string, searchText: string) =>
    dispatch({ type: pickerActionTypes.SET_SEARCH_TEXT, id, searchText }),
}
