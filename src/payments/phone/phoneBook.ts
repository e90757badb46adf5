import { createActionReducer } from '@/core/store/createReducer'
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'

/** One person of the device's phone book. */
export interface PhoneContact {
  readonly id: string
  readonly displayName?: string | null
  readonly phoneNumbers?: readonly { readonly id?: string; readonly value: string }[] | null
  readonly photos?: readonly { readonly value: string }[] | null
}

export interface PhoneBook {
  readonly searchText: string
  readonly list: Fetched<readonly PhoneContact[]>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly contacts: PhoneBook
  }
}

export const contactsActionTypes = {
  FETCH_REQUEST: 'CONTACTS.FETCH_REQUEST',
  FETCH_SUCCESS: 'CONTACTS.FETCH_SUCCESS',
  FETCH_FAILURE: 'CONTACTS.FETCH_FAILURE',
  SEARCH: 'CONTACTS.SEARCH',
} as const
const types = contactsActionTypes

const { notFetched, fetching, fetched, fetchError } = fetchStatusWrappers
const initial: PhoneBook = { searchText: '', list: notFetched([]) }

export const contactsReducer = createActionReducer(initial, {
  [types.FETCH_REQUEST]: state => ({ ...state, list: fetching(state.list.data) }),
  [types.FETCH_SUCCESS]: (state, { contacts = [] }: { readonly contacts?: readonly PhoneContact[] }) => ({
    ...state,
    list: fetched(contacts),
  }),
  [types.FETCH_FAILURE]: (state, { error }: { readonly error?: unknown }) => ({
    ...state,
    list: fetchError([], error),
  }),
  [types.SEARCH]: (state, { searchText }: Pick<PhoneBook, 'searchText'>) => ({ ...state, searchText }),
})
