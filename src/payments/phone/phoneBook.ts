/*
 * Keeps the device's contacts and the text searched for in one part of the store. Loading and
 * searching change separate fields, so a reload leaves the search text alone, and searching only
 * stores the text without filtering the list.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { createSlice } from '@/core/store/slice'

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

const { fetching, fetched, fetchError } = fetchStatusWrappers

export const contactsActions = createSlice('contacts', 'CONTACTS.', {
  fetch: {
    // Hands on the contacts loaded so far, while a failure replaces them with an empty list.
    request: state => ({ ...state, list: fetching(state.list.data) }),
    success: (state, contacts: readonly PhoneContact[]) => ({ ...state, list: fetched(contacts) }),
    failure: (state, error) => ({ ...state, list: fetchError([], error) }),
  },
  search: (state, searchText: string) => ({ ...state, searchText }),
})
