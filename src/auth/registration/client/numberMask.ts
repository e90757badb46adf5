import { flushSync } from 'react-dom'
import { getState } from '@/core/store/store'
import type { DynamicFieldDescriptor } from '@/forms/requisites/descriptors'
import { formActions } from '@/forms/state/formSlice'
import { asText } from '@/forms/state/useField'
import { digitsOf } from '@/i18n/masks/normaliser'
import { selfRegistrationConfig } from '../../enrolment/enrolmentConfigs'
import { clientForm, registrationSlice } from '../registrationSlice'

export const maskChar = '_'

/** One field takes the number of a card as well as that of an account. */
function isNumberField({ name }: DynamicFieldDescriptor) {
  const { nameField, maskCard, maskAccount } = selfRegistrationConfig()
  return Boolean(nameField && maskCard && maskAccount) && name === nameField
}

export const withLocalMask = <Field extends DynamicFieldDescriptor>(fields: readonly Field[], mask: string) =>
  fields.map(field => (isNumberField(field) ? { ...field, mask } : field))

const isListed = (list: string | undefined, digits: string) => list?.split(',').some(one => one.trim() === digits)

/** The caret stays behind the same digit, wherever the new mask puts that. */
function keepingCaret(change: () => void) {
  const input = document.activeElement
  if (!(input instanceof HTMLInputElement)) return change()
  const count = digitsOf(input.value.slice(0, input.selectionEnd ?? undefined)).length
  flushSync(change)
  const caret = new RegExp(`^(\\D*\\d){${count}}`).exec(input.value)?.[0].length ?? input.value.length
  input.setSelectionRange(caret, caret)
}

/** Six digits tell which of the two is being typed. */
export function switchMask(field: DynamicFieldDescriptor, value: unknown) {
  const digits = digitsOf(asText(value))
  if (!isNumberField(field) || digits.length < 6) return
  const { binAccount, binCard, maskAccount, maskCard } = selfRegistrationConfig()
  const isAccount = isListed(binAccount, digits.slice(0, 3)) && !isListed(binCard, digits.slice(0, 6))
  const mask = isAccount ? maskAccount : maskCard
  if (!mask || mask === getState().registration.localMask) return
  // The number is read by the places of its mask, so it moves into the new ones.
  const rest = [...digits]
  const laidOut = mask.replaceAll('9', () => rest.shift() ?? maskChar)
  keepingCaret(() => {
    registrationSlice.setMask(mask)
    formActions.change.secretly({ form: clientForm.name, field: String(field.id), value: laidOut })
  })
}
