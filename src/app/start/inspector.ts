import type { Action } from '@/core/store/action'
import type { RootState } from '@/core/store/state'
import { type FormState, withoutSecrets } from '@/forms/state/formSlice'

const isForm = (record: unknown): record is FormState => typeof record === 'object' && record !== null

/**
 * What the browser's state inspector gets to see. Codes, passwords and cards' data stay out of it, and so does the
 * whole confirmation: it holds callbacks and promises, which an inspector can't write down.
 */
export const inspector = {
  actionSanitizer: (action: Action): Action =>
    action.secret || action.type.startsWith('CONFIRMATION.') ? { type: action.type } : action,

  stateSanitizer: ({ confirmation, ...state }: RootState): object => ({
    ...state,
    form: Object.fromEntries(
      Object.entries(state.form).map(([name, record]) => [name, isForm(record) ? withoutSecrets(record) : record]),
    ),
  }),
}
