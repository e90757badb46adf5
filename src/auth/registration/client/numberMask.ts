import { flushSync } from 'react-dom'
import { getState } from '@/core/store/store'
import type { DynamicFieldDescriptor } from '@/forms/requisites/descriptors'
import { formActions } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import { digitsOf } from '@/i18n/masks/normaliser'
import { selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { clientForm, registrationSlice } from '../registrationSlice'

export const maskChar = '_'

/** True for the field that takes either the number of a card or that of an account. */
function isNumberField({ name }: DynamicFieldDescriptor) {
  const { nameField, maskCard, maskAccount } = selfRegistrationConfig()
  return Boolean(nameField && maskCard && maskAccount) && name === nameField
}

export const withLocalMask = <Field extends DynamicFieldDescriptor>(fields: readonly Field[], mask: string) =>
  fields.map(field => (isNumberField(field) ? { ...field, mask } : field))

const isListed = (list: string | undefined, digits: string) => list?.split(',').some(one => one.trim() === digits)

/** Keeps the caret behind the same digit when the mask changes. */
function keepingCaret(change: () => void) {
  const input = document.activeElement
  if (!(input instanceof HTMLInputElement)) return change()
  const count = digitsOf(input.value.slice(0, input.selectionEnd ?? undefined)).length
  flushSync(change)
  const caret = new RegExp(`^(\\D*\\d){${count}}`).exec(input.value)?.[0].length ?? input.value.length
  input.setSelectionRange(caret, caret)
}

/** Chooses the mask by the first six digits: the number is that of a card or of an account. */
export function switchMask(field: DynamicFieldDescriptor, value: unknown) {
  const digits = digitsOf(asText(value))
  if (!isNumberField(field) || digits.length < 6) return
  const { binAccount, binCard, maskAccount, maskCard } = selfRegistrationConfig()
  const isAccount = isListed(binAccount, digits.slice(0, 3)) && !isListed(binCard, digits.slice(0, 6))
  const mask = isAccount ? maskAccount : maskCard
  if (!mask || mask === getState().registration.localMask) return
  // The form stores the number laid out by its mask, so the digits are laid out anew.
  const rest = [...digits]
  const laidOut = mask.replaceAll('9', () => rest.shift() ?? maskChar)
  keepingCaret(() => {
    registrationSlice.setMask(mask)
    formActions.change.secretly({ form: clientForm.name, field: String(field.id), value: laidOut })
  })
}
