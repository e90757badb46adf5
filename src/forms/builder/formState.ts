import type { FormFieldDescription } from './description'
import type { CheckResult, FieldValidator, Values } from './validator/FieldValidator'

type ById<Value> = Readonly<Record<string, Value>>

/** The state of a form that keeps its values itself. */
export interface FormState {
  readonly values: Values
  readonly errors: ById<readonly string[] | undefined>
  /** Only for the fields that have been checked. */
  readonly valid: ById<boolean | undefined>
  readonly validator: FieldValidator
  readonly isValid: boolean
}

export interface FormChecks {
  /** The fields that are checked again, while they are wrong, when the one of this id changes. */
  readonly dependencies?: ById<string | readonly string[]>
  /** Checks a field instead of the validator. */
  readonly onValidate?: (value: unknown, field: FormFieldDescription, state: FormState) => CheckResult
  /** A test of the whole form; called only if every field is valid. */
  readonly formValidation?: (values: Values, fields: ById<FormFieldDescription>) => boolean
  /** Shows the errors of given values at once. */
  readonly showErrorsOnInit?: boolean
}

function withValidity(state: FormState, fields: ById<FormFieldDescription>, { formValidation }: FormChecks): FormState {
  const isValid = Object.values(state.valid).every(Boolean) && (formValidation?.(state.values, fields) ?? true)
  return { ...state, isValid }
}

function checked(state: FormState, field: FormFieldDescription, given: unknown, { onValidate }: FormChecks): FormState {
  const { value, errors, valid } =
    onValidate?.(given, field, state) ?? state.validator.check(given, field, state.values)
  return {
    ...state,
    values: { ...state.values, [field.id]: value },
    errors: { ...state.errors, [field.id]: errors.length > 0 ? errors : undefined },
    valid: { ...state.valid, [field.id]: valid },
  }
}

export function afterChange(
  state: FormState,
  field: FormFieldDescription,
  value: unknown,
  fields: ById<FormFieldDescription>,
  checks: FormChecks,
): FormState {
  let next = checked(state, field, value, checks)
  for (const id of [checks.dependencies?.[field.id] ?? []].flat()) {
    const dependent = fields[id]
    if (dependent && next.valid[id] === false) next = checked(next, dependent, next.values[id], checks)
  }
  return withValidity(next, fields, checks)
}

/** Checks every field that the customer can see. */
export function allChecked(state: FormState, fields: ById<FormFieldDescription>, checks: FormChecks): FormState {
  const results = Object.values(fields)
    .filter(({ visible }) => visible !== false)
    .map(field => ({ id: field.id, ...state.validator.check(state.values[field.id], field, state.values) }))
  const valid = Object.fromEntries(results.map(({ id, valid }) => [id, valid]))
  const errors = Object.fromEntries(results.flatMap(({ id, errors }) => (errors.length > 0 ? [[id, errors]] : [])))
  return withValidity({ ...state, valid, errors: checks.showErrorsOnInit ? errors : state.errors }, fields, checks)
}
