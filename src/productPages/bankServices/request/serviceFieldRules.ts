/*
 * Derives from a field's description how its input is checked, what it starts with and in which
 * form its value is sent. The form and the order share `isAsked`, so a field that isn't shown as
 * an input for its type isn't sent either.
 */
import { dateFromString } from '@/core/utils/dates'
import { ruleOfKind } from '@/forms/requisites/rules'
import { check } from '@/forms/validation/check'
import * as validators from '@/forms/validation/validators'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import type { ServiceField } from '../bankServiceSlice'

const kindOf = ({ reqType = '' }: ServiceField) => reqType.toLowerCase()

/** Whether the field has a value to send. A request for a service can't contain files. */
export const isAsked = (field: ServiceField) => field.reqType !== 'label' && kindOf(field) !== 'attachment'

export function checkOf(field: ServiceField) {
  // A multiple choice holds a list, so it needs a check of its own for being empty.
  const required = kindOf(field) === 'multiselect' ? validators.listRequired : validators.required
  return check(
    { handler: field.mandatory && required, message: 'errors/mandatoryField' },
    ruleOfKind(kindOf(field), field.regExpr),
    field.maxLen ? { handler: validators.maxLength, max: field.maxLen } : {},
    field.minLen ? { handler: validators.minLength, min: field.minLen } : {},
  )
}

/**
 * A multiple choice starts as an empty list, whatever its default value is.
 */
export const firstValueOf = ({ reqType, defVal }: ServiceField) => (reqType === 'multiselect' ? [] : defVal)

/** The value in the form that the bank expects. */
export function sentValueOf({ reqType }: ServiceField, value: unknown): unknown {
  // The list ['a', 'b'] is sent as one string with a tab between a and b.
  if (reqType === 'multiselect' && Array.isArray(value)) return value.join('\t')
  if (reqType !== 'date') return value ?? undefined
  // The time is a constant, so the customer's time zone adds no hours to the chosen day. An empty
  // date is sent as undefined.
  return value ? `${getDateApiDMY(dateFromString(String(value)))}T00:00:00.000Z` : undefined
}
