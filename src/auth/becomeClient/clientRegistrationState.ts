/*
 * Adds the client registration state to the store's data records, with a hook to read it and a
 * function to replace it. Until the record has a value, readers get UNDEFINED, so they need no
 * check of their own.
 */
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { useData } from '@/ui/data/useData'

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly CLIENT_REGISTRATION_STATE: { readonly value?: ClientRegistrationState }
  }
}

export const useClientRegistrationState = (): ClientRegistrationState =>
  useData(dataIds.CLIENT_REGISTRATION_STATE).value ?? clientRegistrationStates.UNDEFINED

export const updateClientRegistrationState = (state: ClientRegistrationState) =>
  updateData(dataIds.CLIENT_REGISTRATION_STATE, state)
