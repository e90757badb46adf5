import type { FieldCheck } from '../state/liveForm'
import { type ValidationRule, validateOneField } from './validate'

/** A field's check: the first of these that fails tells what is wrong. A function says what no rule can. */
export const check =
  (...checks: readonly (ValidationRule | FieldCheck)[]): FieldCheck =>
  (value, values) => {
    for (const one of checks) {
      const message = typeof one === 'function' ? one(value, values) : validateOneField(one, value)
      if (message !== undefined) return message
    }
    return undefined
  }
