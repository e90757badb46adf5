/*
 * Keeps the phone book and its search text in the store. The search changes apart from the list,
 * so typing doesn't touch what was fetched.
 */
import { type Fetched, fetchStatusWrappers } from '@/core/store/fetchStatus'
import { declareSlice } from '@/core/store/slice'

/** One number of one person in the device's phone book. */
export interface ContactEntry {
  /**
   * Made of the contact's id and the number, as one person may have several numbers.
   */
  readonly id: string
  readonly displayName: string
  readonly photo?: string | undefined
  /** The value is "+7" and ten digits. */
  readonly phone: { readonly value: string; readonly hash: string }
  readonly isClient?: boolean
  readonly isMyNymber?: boolean | undefined
}

export interface PhoneBook {
  readonly searchText: string
  readonly list: Fetched<readonly ContactEntry[]>
}

declare module '@/core/store/state' {
  interface RootState {
    readonly contacts: PhoneBook
  }
}

const { fetching, fetched, fetchError } = fetchStatusWrappers

export const contactsActions = declareSlice('contacts', 'CONTACTS.', {
  fetch: {
    // The former entries stay in place while new ones are fetched.
    request: state => ({ ...state, list: fetching(state.list.data) }),
    success: (state, contacts: readonly ContactEntry[]) => ({ ...state, list: fetched(contacts) }),
    // A failure empties the list, so no former entries remain beside the error.
    failure: (state, error) => ({ ...state, list: fetchError([], error) }),
  },
  search: (state, searchText: string) => ({ ...state, searchText }),
})
