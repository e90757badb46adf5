import type { Action } from '@/core/store/action'
import type { RootState } from '@/core/store/state'
import { type FormState, withoutSecrets } from '@/forms/state/formSlice'

const isForm = (record: unknown): record is FormState => typeof record === 'object' && record !== null

/**
 * What the browser's state inspector can see. Codes, passwords and card data are left out. So is the whole
 * confirmation, which holds callbacks and promises that an inspector can't display.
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
