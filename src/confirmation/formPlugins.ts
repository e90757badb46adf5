/*
 * Empties the entered code when a confirmation step is shown, and puts the data of SET_CODE into
 * the SMS form. For other actions a plugin returns the form it was given.
 */
import type { FormPlugin, FormPlugins } from '@/forms/state/formSlice'
import { confirmationActionTypes } from './confirmationSlice'

const { SHOW_CONFIRMATION_DIALOG, SET_CODE } = confirmationActionTypes

/** Each new step asks for its code anew: one that was refused goes. */
const emptyCode: FormPlugin = (form, { type }) =>
  type === SHOW_CONFIRMATION_DIALOG ? { ...form, fields: {}, values: { value: '' } } : form

export const confirmationFormPlugins = {
  ConfirmationLoginForm: emptyCode,
  // The other values survive a new step; only the code and the PIN are emptied.
  ConfirmationMobileKeyVaneForm: (form, { type }) =>
    type === SHOW_CONFIRMATION_DIALOG
      ? { ...form, fields: {}, values: { ...form?.values, value: '', keyVanePin: '' } }
      : form,
  ConfirmationSmsForm: (form, action) =>
    action.type === SET_CODE ? { ...form, values: { value: action.data } } : emptyCode(form, action),
  ConfirmationValidateForm: emptyCode,
} satisfies FormPlugins
