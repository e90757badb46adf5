/*
 * Supplies the values that five branches of the store hold before any action, with the contact
 * list not yet fetched.
 */
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import type { StartingState } from '@/core/store/state'

export const formsState: StartingState<'slider' | 'form' | 'fields' | 'attachments' | 'contacts'> = {
  slider: { sliders: [] },
  form: {},
  contacts: { searchText: '', list: fetchStatusWrappers.notFetched([]) },
  fields: {},
  attachments: { errorsMap: {}, attachmentsMap: {} },
}
