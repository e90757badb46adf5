import type { FieldCheck } from '../state/liveForm'
import { type ValidationRule, validateOneField } from './validate'

/** Joins rules and functions into one check of a field, which gives the message of the first that fails. */
export const check =
  (...checks: readonly (ValidationRule | FieldCheck)[]): FieldCheck =>
  (value, values) => {
    for (const one of checks) {
      const message = typeof one === 'function' ? one(value, values) : validateOneField(one, value)
      if (message !== undefined) return message
    }
    return undefined
  }
