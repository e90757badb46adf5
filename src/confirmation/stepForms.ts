/*
 * Declares the forms of the confirmation's steps and ties four of them to the confirmation slice,
 * so that opening a step resets what was typed for the one before. The password form has no such
 * handler and keeps its values.
 */
import { declareForm } from '@/forms/state/declareForm'
import { confirmationSlice } from './confirmationSlice'

interface CodeValues {
  readonly value: string
}

export const confirmationSmsForm = declareForm<CodeValues>('ConfirmationSmsForm')
export const confirmationValidateForm = declareForm<CodeValues>('ConfirmationValidateForm')
export const confirmationLoginForm = declareForm<CodeValues & { readonly currentPassword: string }>(
  'ConfirmationLoginForm',
)
export const confirmationPasswordForm =
  declareForm<Readonly<Record<'oldPassword' | 'password' | 'repeatPassword', string>>>('ConfirmationPasswordForm')
export const confirmationMobileKeyVaneForm = declareForm<
  CodeValues & { readonly keyVanePin: string; readonly isKeyExist: boolean }
>('ConfirmationMobileKeyVaneForm')

const { showConfirmationDialog, setCode } = confirmationSlice

// Each new step begins with an empty code, also after a refused one. One that could not be sent stays.
for (const form of [confirmationSmsForm, confirmationValidateForm, confirmationLoginForm]) {
  // Replacing `values` as a whole also drops the login form's `currentPassword`.
  form.handleRecord(showConfirmationDialog, (record, { response }) =>
    response?.isUnsent ? record : { ...record, fields: {}, values: { value: '' } },
  )
}
// The other values are spread first because `isKeyExist` must survive the reset; only the code and
// the PIN are emptied.
confirmationMobileKeyVaneForm.handleRecord(showConfirmationDialog, (record, { response }) =>
  response?.isUnsent ? record : { ...record, fields: {}, values: { ...record.values, value: '', keyVanePin: '' } },
)
// A code set through the slice replaces the typed one and clears the field states.
confirmationSmsForm.handleRecord(setCode, (record, value) => ({ ...record, fields: {}, values: { value } }))
