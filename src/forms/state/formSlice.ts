import type { Action } from '@/core/store/action'
import type { Reducer } from '@/core/store/createReducer'
import type { RootState } from '@/core/store/state'
import { getIn, isRecord, setIn } from '@/core/utils/paths'
import type { FormMessage } from '../validation/validate'
import { mergeNewInitialValues } from './reinitialize'

export type FormValues = Readonly<Record<string, unknown>>

/** Messages by field. A field of a section stands in a record under the section's name. */
export type FormErrors = Readonly<Record<string, unknown>>

/** How far the customer got with a field. */
export interface FieldMarks {
  /** Has been entered. */
  readonly visited?: boolean
  /** Has been left, or stood in a form that was refused: from now on its error shows. */
  readonly touched?: boolean
}

/**
 * One form's record. Values and marks are trees with the same paths: "amount", "items[0].name", or, where one form
 * serves many products, "<product id>.amount". A form's own reducer may keep further entries beside them.
 */
export interface FormState {
  readonly values?: FormValues
  readonly fields?: Readonly<Record<string, unknown>>
  /** What the values started from. */
  readonly initial?: FormValues
  /** The field that has the focus. */
  readonly active?: string
  readonly syncErrors?: FormErrors
  readonly submitting?: boolean
  /** The fields on the screen, by their full path. */
  readonly registeredFields?: Readonly<Record<string, true>>
  /** Fields whose values go when the page closes and never leave this device by way of the state. */
  readonly secretFields?: readonly string[]
  readonly [entry: string]: unknown
}

type FormsState = Readonly<Record<string, unknown>>

declare module '@/core/store/state' {
  interface RootState {
    readonly form: FormsState
  }
}

export const formActionTypes = {
  CHANGE: 'FORM.CHANGE',
  FOCUS: 'FORM.FOCUS',
  BLUR: 'FORM.BLUR',
  TOUCH: 'FORM.TOUCH',
  ADD_ITEM: 'FORM.ADD_ITEM',
  REMOVE_ITEM: 'FORM.REMOVE_ITEM',
  INITIALIZE: 'FORM.INITIALIZE',
  RESET: 'FORM.RESET',
  REGISTER_FIELDS: 'FORM.REGISTER_FIELDS',
  UNREGISTER_FIELD: 'FORM.UNREGISTER_FIELD',
  SET_ERRORS: 'FORM.SET_ERRORS',
  SET_SUBMITTING: 'FORM.SET_SUBMITTING',
  CLOSE: 'FORM.CLOSE',
} as const

interface InitializeOptions {
  /** Only this section of the form starts anew. */
  readonly formKey?: string | undefined
  /** What the customer has changed stays. */
  readonly keepDirty?: boolean | undefined
}

/** Forms are named by their record in the slice: "PaymentMyselfPage", or "Page.InnerForm" for one inside another. */
export const formActions = {
  /** A secret value is marked, so that it gets into no log. */
  change: (form: string, field: string, payload: unknown, secret = false) =>
    ({ type: formActionTypes.CHANGE, meta: { form, field, ...(secret && { secret }) }, payload }) as const,
  focus: (form: string, field: string) => ({ type: formActionTypes.FOCUS, meta: { form, field } }) as const,
  blur: (form: string, field: string) => ({ type: formActionTypes.BLUR, meta: { form, field } }) as const,
  touch: (form: string, fields: readonly string[]) =>
    ({ type: formActionTypes.TOUCH, meta: { form }, payload: fields }) as const,
  /** Adds an entry to the end of a list. */
  addItem: (form: string, field: string, payload: unknown) =>
    ({ type: formActionTypes.ADD_ITEM, meta: { form, field }, payload }) as const,
  removeItem: (form: string, field: string, index: number) =>
    ({ type: formActionTypes.REMOVE_ITEM, meta: { form, field }, payload: index }) as const,
  initialize: (form: string, payload: FormValues, options: InitializeOptions = {}) =>
    ({ type: formActionTypes.INITIALIZE, meta: { form, ...options }, payload }) as const,
  /** Back to the initial values, as if nobody had been there. */
  reset: (form: string, formKey?: string) => ({ type: formActionTypes.RESET, meta: { form, formKey } }) as const,
  registerFields: (form: string, fields: readonly string[], secretFields: readonly string[]) =>
    ({ type: formActionTypes.REGISTER_FIELDS, meta: { form }, payload: { fields, secretFields } }) as const,
  /** From now on the field's error holds nothing up. */
  unregisterField: (form: string, field: string) =>
    ({ type: formActionTypes.UNREGISTER_FIELD, meta: { form, field } }) as const,
  setErrors: (form: string, payload: FormErrors) =>
    ({ type: formActionTypes.SET_ERRORS, meta: { form }, payload }) as const,
  setSubmitting: (form: string, payload: boolean) =>
    ({ type: formActionTypes.SET_SUBMITTING, meta: { form }, payload }) as const,
  /** The page has closed: the record goes, or stays without its secrets. */
  close: (form: string, destroy: boolean) =>
    ({ type: formActionTypes.CLOSE, meta: { form }, payload: { destroy } }) as const,
} as const

type FormAction = ReturnType<(typeof formActions)[keyof typeof formActions]>
const ownTypes: ReadonlySet<string> = new Set(Object.values(formActionTypes))
const isFormAction = (action: Action | FormAction): action is FormAction => ownTypes.has(action.type)

const isFormState = (value: unknown): value is FormState => isRecord(value)

function withMark(form: FormState, field: string, mark: FieldMarks): FormState {
  const marks = getIn(form.fields, field)
  return { ...form, fields: setIn(form.fields ?? {}, field, { ...(isRecord(marks) && marks), ...mark }) }
}

const withValue = (form: FormState, field: string, value: unknown): FormState => {
  const values = setIn(form.values ?? {}, field, value)
  return values === form.values ? form : { ...form, values }
}

const listIn = (tree: unknown, path: string): readonly unknown[] => {
  const list = getIn(tree, path)
  return Array.isArray(list) ? list : []
}

/** A record without the values that must stay on this page of this device. */
export const withoutSecrets = (form: FormState): FormState =>
  (form.secretFields ?? []).reduce((safe, field) => withValue(safe, field, undefined), form)

/** The record as it begins with the given initial values. */
export function initialized(
  form: FormState,
  payload: FormValues,
  { formKey, keepDirty }: InitializeOptions,
): FormState {
  const sectionOf = (tree: FormValues = {}) => (formKey ? getIn(tree, formKey) : tree)
  const withSection = (tree: FormValues = {}, section: FormValues) =>
    formKey ? setIn(tree, formKey, section) : section
  const values = keepDirty ? mergeNewInitialValues(sectionOf(form.values), sectionOf(form.initial), payload) : payload
  return {
    ...form,
    initial: withSection(form.initial, payload),
    values: withSection(form.values, values),
    ...(!keepDirty && { fields: withSection(form.fields, {}) }),
  }
}

function reduceForm(form: FormState, action: FormAction): FormState | undefined {
  switch (action.type) {
    case formActionTypes.CHANGE:
      return withValue(form, action.meta.field, action.payload)
    case formActionTypes.FOCUS:
      return { ...withMark(form, action.meta.field, { visited: true }), active: action.meta.field }
    case formActionTypes.BLUR:
      return { ...withMark(form, action.meta.field, { touched: true }), active: undefined }
    case formActionTypes.TOUCH:
      return action.payload.reduce((next, field) => withMark(next, field, { touched: true }), form)
    case formActionTypes.ADD_ITEM:
      return withValue(form, action.meta.field, [...listIn(form.values, action.meta.field), action.payload])
    case formActionTypes.REMOVE_ITEM: {
      const { field } = action.meta
      const others = (tree: unknown) => listIn(tree, field).filter((_, index) => index !== action.payload)
      return {
        ...withValue(form, field, others(form.values)),
        fields: setIn(form.fields ?? {}, field, others(form.fields)),
      }
    }
    case formActionTypes.INITIALIZE:
      return initialized(form, action.payload, action.meta)
    case formActionTypes.RESET: {
      const { formKey } = action.meta
      const initial = formKey ? getIn(form.initial, formKey) : form.initial
      return { ...initialized(form, isRecord(initial) ? initial : {}, { formKey }), initial: form.initial }
    }
    case formActionTypes.REGISTER_FIELDS: {
      const { fields, secretFields } = action.payload
      return {
        ...form,
        registeredFields: Object.fromEntries(fields.map(field => [field, true] as const)),
        secretFields,
      }
    }
    case formActionTypes.UNREGISTER_FIELD: {
      const { [action.meta.field]: registered, ...registeredFields } = form.registeredFields ?? {}
      return registered ? { ...form, registeredFields } : form
    }
    case formActionTypes.SET_ERRORS:
      return { ...form, syncErrors: action.payload }
    case formActionTypes.SET_SUBMITTING:
      return { ...form, submitting: action.payload }
    case formActionTypes.CLOSE: {
      if (action.payload.destroy) return undefined
      const { registeredFields, secretFields, active, syncErrors, ...kept } = withoutSecrets(form)
      return kept
    }
  }
}

/** Actions about a record that is gone say nothing any more: an answer may come after its page has closed. */
const creators: ReadonlySet<string> = new Set([
  formActionTypes.CHANGE,
  formActionTypes.ADD_ITEM,
  formActionTypes.INITIALIZE,
  formActionTypes.REGISTER_FIELDS,
])

function reduceForms(forms: FormsState, action: FormAction): FormsState {
  const form = getIn(forms, action.meta.form)
  if (!isFormState(form) && !creators.has(action.type)) return forms
  return setIn(forms, action.meta.form, reduceForm(isFormState(form) ? form : {}, action))
}

/** A form's own reducer. It sees every action, after the form state has answered it. */
export type FormPlugin = (form: FormState | undefined, action: Action) => FormState | undefined

export type FormPlugins = Readonly<Record<string, FormPlugin>>

export function createFormReducer(plugins: FormPlugins): Reducer<FormsState> {
  const entries = Object.entries(plugins)
  return (forms = {}, action) => {
    let next = isFormAction(action) ? reduceForms(forms, action) : forms
    for (const [name, plugin] of entries) {
      const form = next[name]
      next = setIn(next, name, plugin(isFormState(form) ? form : undefined, action))
    }
    return next
  }
}

export function selectForm(state: RootState, name: string): FormState | undefined {
  const form = getIn(state.form, name)
  return isFormState(form) ? form : undefined
}

const isMessage = (error: unknown): error is FormMessage =>
  typeof error === 'string' || (Array.isArray(error) && typeof error[0] === 'string')

export function errorOf(form: FormState | undefined, field: string): FormMessage | undefined {
  const error = getIn(form?.syncErrors, field)
  return isMessage(error) ? error : undefined
}

/** The fields on the screen that fail their rules. */
export const wrongFields = (form: FormState | undefined): readonly string[] =>
  Object.keys(form?.registeredFields ?? {}).filter(field => errorOf(form, field) !== undefined)

/** A field that the customer doesn't see holds nothing up. */
export const selectFormIsValid = (state: RootState, name: string): boolean =>
  wrongFields(selectForm(state, name)).length === 0
