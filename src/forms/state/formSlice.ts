import { declareSlice } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getIn, isRecord, setIn } from '@/core/utils/paths'
import type { FormMessage } from '../validation/validate'
import { mergeNewInitialValues } from './reinitialize'

export type FormValues = Readonly<Record<string, unknown>>

/** Messages by field. A field of a section is in a record under the section's name. */
export type FormErrors = Readonly<Record<string, unknown>>

/** How far the customer got with a field. */
export interface FieldMarks {
  /** The field has had the focus. */
  readonly visited?: boolean
  /** The field has been left, or its form could not be sent: from now on its error shows. */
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
  /** The text that the last change of a field has replaced, if there was one. Secrets aren't noted. */
  readonly former?: { readonly field: string; readonly value: unknown } | undefined
  readonly syncErrors?: FormErrors
  readonly submitting?: boolean
  /** The fields on the screen, by their full path. */
  readonly registeredFields?: Readonly<Record<string, true>>
  /** Fields whose values are never sent to other devices with the state. When the page closes, most are removed. */
  readonly secretFields?: readonly string[]
  readonly [entry: string]: unknown
}

type FormsState = Readonly<Record<string, unknown>>

declare module '@/core/store/state' {
  interface RootState {
    readonly form: FormsState
  }
}

interface InitializeOptions {
  /** Only this section of the form starts anew. */
  readonly section?: string | undefined
  /** Keeps what the customer has changed. */
  readonly keepDirty?: boolean | undefined
}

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

/** The record without the values of its secret fields, except those that are `kept`. */
export const withoutSecrets = (form: FormState, kept: readonly string[] = []): FormState =>
  (form.secretFields ?? [])
    .filter(field => !kept.includes(field))
    .reduce((safe, field) => withValue(safe, field, undefined), form)

/** The record after a new start with the given initial values. */
export function initialized(
  form: FormState,
  payload: FormValues,
  { section, keepDirty }: InitializeOptions,
): FormState {
  const sectionOf = (tree: FormValues = {}) => (section ? getIn(tree, section) : tree)
  const withSection = (tree: FormValues = {}, content: FormValues) =>
    section ? setIn(tree, section, content) : content
  const values = keepDirty ? mergeNewInitialValues(sectionOf(form.values), sectionOf(form.initial), payload) : payload
  return {
    ...form,
    initial: withSection(form.initial, payload),
    values: withSection(form.values, values),
    ...(!keepDirty && { fields: withSection(form.fields, {}) }),
  }
}

/** Forms are named by their record in the slice: "PaymentMyselfPage", or "Page.InnerForm" for one inside another. */
interface OfForm {
  readonly form: string
}

interface OfField extends OfForm {
  readonly field: string
}

type FormChange<Data> = (form: FormState, data: Data) => FormState | undefined

/** Changes a form's record, and creates it if there is none. */
export const changingForm =
  <Data extends OfForm>(change: FormChange<Data>) =>
  (forms: FormsState, data: Data): FormsState => {
    const form = getIn(forms, data.form)
    return setIn(forms, data.form, change(isFormState(form) ? form : {}, data))
  }

/** Changes a form's record only if there is one: an answer may come after the page has closed. */
const ifPresent =
  <Data extends OfForm>(change: FormChange<Data>) =>
  (forms: FormsState, data: Data): FormsState =>
    isFormState(getIn(forms, data.form)) ? changingForm(change)(forms, data) : forms

export const formActions = declareSlice('form', 'FORM.', {
  change: changingForm((form, { field, value }: OfField & { readonly value: unknown }) => {
    const changed = withValue(form, field, value)
    if (changed === form) return form
    const former = getIn(form.values, field)
    const isNoted = former && !form.secretFields?.includes(field)
    return { ...changed, former: isNoted ? { field, value: former } : undefined }
  }),
  /** Sets the value and clears the field's touched and visited marks. */
  preset: ifPresent((form, { field, value }: OfField & { readonly value: unknown }) => ({
    ...withValue(form, field, value),
    fields: setIn(form.fields ?? {}, field, {}),
  })),
  /** Brings back records from before the page was loaded anew, unless their forms have been opened again. */
  restore: (forms, stored: FormsState) => ({ ...stored, ...forms }),
  focus: ifPresent((form, { field }: OfField) => ({ ...withMark(form, field, { visited: true }), active: field })),
  /** With `staysUntouched` the field's error doesn't show yet. */
  blur: ifPresent((form, { field, staysUntouched = false }: OfField & { readonly staysUntouched?: boolean }) => ({
    ...(staysUntouched ? form : withMark(form, field, { touched: true })),
    active: form.active === field ? undefined : form.active,
  })),
  touch: ifPresent((form, { fields }: OfForm & { readonly fields: readonly string[] }) =>
    fields.reduce((next, field) => withMark(next, field, { touched: true }), form),
  ),
  /** Adds an entry to the end of a list. */
  addItem: changingForm((form, { field, value }: OfField & { readonly value: unknown }) =>
    withValue(form, field, [...listIn(form.values, field), value]),
  ),
  removeItem: ifPresent((form, { field, index }: OfField & { readonly index: number }) => {
    const others = (tree: unknown) => listIn(tree, field).filter((_, place) => place !== index)
    return {
      ...withValue(form, field, others(form.values)),
      fields: setIn(form.fields ?? {}, field, others(form.fields)),
    }
  }),
  initialize: changingForm(
    (form, { values, ...options }: OfForm & InitializeOptions & { readonly values: FormValues }) =>
      initialized(form, values, options),
  ),
  /** Returns to the initial values and clears the marks. */
  reset: ifPresent((form, { section }: OfForm & Pick<InitializeOptions, 'section'>) => {
    const initial = section ? getIn(form.initial, section) : form.initial
    return { ...initialized(form, isRecord(initial) ? initial : {}, { section }), initial: form.initial }
  }),
  registerFields: changingForm(
    (form, { fields, secretFields }: OfForm & Readonly<Record<'fields' | 'secretFields', readonly string[]>>) => ({
      ...form,
      registeredFields: Object.fromEntries(fields.map(field => [field, true] as const)),
      secretFields,
    }),
  ),
  /** The field has left the screen: its error no longer counts. */
  unregisterField: ifPresent((form, { field }: OfField) => {
    const { [field]: registered, ...registeredFields } = form.registeredFields ?? {}
    return registered ? { ...form, registeredFields } : form
  }),
  setErrors: ifPresent((form, { errors }: OfForm & { readonly errors: FormErrors }) => ({
    ...form,
    syncErrors: errors,
  })),
  setSubmitting: ifPresent((form, { submitting }: OfForm & { readonly submitting: boolean }) => ({
    ...form,
    submitting,
  })),
  /** The page has closed: removes the record, or only its secrets and marks. A new visit begins without errors. */
  close: ifPresent(
    (
      form,
      { destroy, keptSecrets = [] }: OfForm & { readonly destroy: boolean; readonly keptSecrets?: readonly string[] },
    ) => {
      if (destroy) return undefined
      const { registeredFields, secretFields, fields, active, former, syncErrors, ...kept } = withoutSecrets(
        form,
        keptSecrets,
      )
      return keptSecrets.length > 0 ? { ...kept, secretFields: keptSecrets } : kept
    },
  ),
})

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

/** Only errors of fields on the screen count. */
export const selectFormIsValid = (state: RootState, name: string): boolean =>
  wrongFields(selectForm(state, name)).length === 0
