import type { DraftPlace } from '@/core/omni/omniActions'
import type { DraftForms } from '@/core/omni/sharedPaths'
import { type Command, handle } from '@/core/store/slice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { changingForm, type FormState, type FormValues, formActions, selectForm } from './formSlice'

declare const isField: unique symbol

/** The name of a field. It is taken from a form's `fields`, so that a misspelt one does not compile. */
export type FieldName = string & { readonly [isField]: true }

/** For names that only the server knows, and for fields that a component brings into every form. */
export const anyField = (name: string) => name as FieldName

interface FormLife {
  /**
   * What becomes of the values when the page closes. "draft": all devices of the customer go on with what they have
   * entered, until it is sent. "visit": they stay on this device until the sign-out. Without it, they are gone.
   */
  readonly keeps?: 'draft' | 'visit' | undefined
}

/**
 * One set of values, with their type: all of a plain form, or what a sectioned form holds for one product. Any value may
 * be absent until it is typed.
 */
export interface Form<Values extends object = FormValues> extends FormLife {
  /** The name of its record in the state. */
  readonly name: string
  /** Where its values are in that record, if they aren't all of it. */
  readonly section?: string
  readonly fields: { readonly [Name in keyof Values]-?: FieldName }
  /** The current values; the same object as long as nothing changes. */
  values(state?: RootState): Partial<Values>
  change<Name extends keyof Values & string>(field: Name, value: Values[Name] | undefined): void
  /** Returns to the initial values. */
  reset(): void
  /** The place of its draft, if it keeps one. */
  readonly draft: DraftPlace
}

/** A form with one set of values. */
export interface PlainForm<Values extends object = FormValues> extends Form<Values> {
  /** Lets an action change the values: `change` returns those that differ. */
  handle<Data>(action: Command<Data>, change: (values: Partial<Values>, data: Data) => Partial<Values>): void
  /** Lets a change of one field change others. It isn't called for values that `handle` changes. */
  handleChange(field: keyof Values & string, change: (values: Partial<Values>) => Partial<Values>): void
  /** Lets an action change the whole record, marks and initial values included. */
  handleRecord<Data>(action: Command<Data>, change: (record: FormState, data: Data) => FormState): void
}

/** The forms that keep their values on this device. */
export const visitFormNames = new Set<string>()

const names = new Proxy({}, { get: (_, name) => name })
/** Fields are named alike in every form. The type says which of them this one has. */
export const fieldsOf = <Values extends object>() => names as Form<Values>['fields']

export const noValues = {}

export const handleRecord = <Data>(
  form: string,
  action: Command<Data>,
  change: (record: FormState, data: Data) => FormState,
) => handle('form', action, (forms, data) => changingForm(record => change(record, data))(forms, { form }))

/** Without a type it is a form that the server describes, whose fields are named by `anyField`. */
export function declareForm<Values extends object = FormValues>(
  name: keyof DraftForms,
  life: { readonly keeps: 'draft' },
): PlainForm<Values>
export function declareForm<Values extends object = FormValues>(
  name: string,
  life?: { readonly keeps: 'visit' },
): PlainForm<Values>
export function declareForm<Values extends object>(name: string, life?: FormLife): PlainForm<Values> {
  if (life?.keeps === 'visit') visitFormNames.add(name)
  const withChanged = (record: FormState, change: (values: Partial<Values>) => Partial<Values>): FormState => ({
    ...record,
    values: { ...record.values, ...change((record.values ?? noValues) as Partial<Values>) },
  })
  const form: PlainForm<Values> = {
    name,
    keeps: life?.keeps,
    fields: fieldsOf<Values>(),
    draft: { path: `form.${name}` },
    values: (state = getState()) => (selectForm(state, name)?.values ?? noValues) as Partial<Values>,
    change: (field, value) => formActions.change({ form: name, field, value }),
    reset: () => formActions.reset({ form: name }),
    handle: (action, change) =>
      form.handleRecord(action, (record, data) => withChanged(record, values => change(values, data))),
    handleChange: (field, change) =>
      handle('form', formActions.change, (forms, changed) =>
        changed.form === name && changed.field === field
          ? changingForm(record => withChanged(record, change))(forms, changed)
          : forms,
      ),
    handleRecord: (action, change) => handleRecord(name, action, change),
  }
  return form
}
