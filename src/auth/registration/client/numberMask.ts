import { flushSync } from 'react-dom'
import { getState } from '@/core/store/store'
import type { DynamicFieldDescriptor } from '@/forms/requisites/descriptors'
import { formActions } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import { maskFormat } from '@/forms/typing/maskFormat'
import { digitsOf } from '@/i18n/masks/normaliser'
import { selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { authState } from '../../startingState'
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

/** The first six digits tell whether the number is that of a card or of an account. */
function maskFor(digits: string): string | undefined {
  // With fewer it may become either, so the field has room for both.
  if (digits.length < 6) return authState.registration.localMask
  const { binAccount, binCard, maskAccount, maskCard } = selfRegistrationConfig()
  const isAccount = isListed(binAccount, digits.slice(0, 3)) && !isListed(binCard, digits.slice(0, 6))
  return isAccount ? maskAccount : maskCard
}

export function switchMask(field: DynamicFieldDescriptor, value: unknown) {
  if (!isNumberField(field)) return
  const text = asText(value)
  const mask = maskFor(digitsOf(text))
  if (!mask || mask === getState().registration.localMask) return
  keepingCaret(() => {
    registrationSlice.setMask(mask)
    // The form keeps the number laid out by its mask.
    const laidOut = maskFormat(mask, maskChar).show(text)
    formActions.change.secretly({ form: clientForm.name, field: String(field.id), value: laidOut })
  })
}
