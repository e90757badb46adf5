import { leaveDraft, touchDraft } from '@/core/omni/openDraft'
import type { RootState } from '@/core/store/state'
import { appStore, getState } from '@/core/store/store'
import { getIn, joinPath, treeOf } from '@/core/utils/paths'
import { isEqual } from '@/core/utils/values'
import { type FieldValidationRules, type FormMessage, validate as validateByRules } from '../validation/validate'
import type { Form } from './declareForm'
import {
  type FormErrors,
  type FormState,
  type FormValues,
  formActions,
  initialized,
  selectForm,
  wrongFields,
} from './formSlice'

/** A field's own check: the message of what is wrong, or nothing. `initial` is the value that the field has started with. */
export type FieldCheck = (value: unknown, values: FormValues, initial?: unknown) => FormMessage | undefined

export interface FormSettings {
  readonly initialValues?: FormValues | undefined
  /** The form's rules, or a function that makes them from its values. */
  readonly rules?: FieldValidationRules | ((values: FormValues) => FieldValidationRules) | undefined
  /** Checks that rules can't express: messages by field. */
  readonly validate?: ((values: FormValues) => FormErrors) | undefined
  /** A promise keeps the form submitting until it settles. */
  readonly onSubmit?: ((values: FormValues) => unknown) | undefined
  /** Starts anew when the page opens again or gives other initial values. */
  readonly enableReinitialize?: boolean | undefined
  /** A new start keeps what the customer has changed. */
  readonly keepDirtyOnReinitialize?: boolean | undefined
}

interface LiveField {
  check: FieldCheck | undefined
  error: FormMessage | undefined
}

type Submit = (values: FormValues) => unknown

/** The open forms by their names, for code outside of them. */
const openForms = new Map<string, LiveForm>()

export const findOpenForm = (name: string): LiveForm | undefined => openForms.get(name)

/** A form on the screen: its rules, its fields and what sends it, which the record in the state doesn't hold. */
export class LiveForm {
  private readonly fields = new Map<string, LiveField>()
  private readonly secretFields = new Set<string>()
  private readonly keptSecrets = new Set<string>()
  private isOpen = false
  private hasStarted = false
  private isHidden = true
  private isSubmitting = false
  private checked: Pick<FormState, 'values' | 'syncErrors'> | undefined
  private preview: { readonly of: FormState | undefined; readonly form: FormState | undefined } | undefined
  private unsubscribe = () => {}

  readonly name: string
  /** All values and marks of this form are in that section of its record. */
  readonly section: string | undefined

  constructor(
    private readonly form: Omit<Form, 'fields' | 'change'>,
    private settings: FormSettings,
    private readonly showFirst: (fields: ReadonlySet<string>) => void,
  ) {
    this.name = form.name
    this.section = form.section
  }

  /** The record. Until the form has opened it is the one it will start with, so that the first paint is right. */
  read(state: RootState): FormState | undefined {
    const form = selectForm(state, this.name)
    if (this.isOpen) return form
    if (!this.preview || this.preview.of !== form) this.preview = { of: form, form: this.started(form) }
    return this.preview.form
  }

  private current = () => selectForm(getState(), this.name)

  values = (): FormValues => this.form.values()

  /** How the form starts from its initial values, or nothing when the record is to stay as it is. */
  private newStart(form: FormState | undefined) {
    const { initialValues, enableReinitialize = false, keepDirtyOnReinitialize = false } = this.settings
    const initial = this.section ? getIn(form?.initial, this.section) : form?.initial
    if (!initialValues || (!enableReinitialize && (this.hasStarted || initial !== undefined))) return undefined
    // The first start keeps what another page has prepared for this form.
    const keepDirty = keepDirtyOnReinitialize || !enableReinitialize
    return { values: initialValues, section: this.section, keepDirty }
  }

  private started(form: FormState | undefined): FormState | undefined {
    const start = this.newStart(form)
    return start ? initialized(form ?? {}, start.values, start) : form
  }

  private start() {
    const start = this.newStart(this.current())
    if (start) formActions.initialize({ form: this.name, ...start })
    this.hasStarted ||= this.settings.initialValues !== undefined
  }

  /** Called when the fields are on the screen: at first, and when they come back after having been hidden. */
  show() {
    this.isHidden = false
    if (!this.isOpen) {
      openForms.get(this.name)?.close()
      openForms.set(this.name, this)
      this.isOpen = true
      this.start()
      this.unsubscribe = appStore.subscribe(() => this.follow())
    }
    this.register()
    this.check()
  }

  hide() {
    this.isHidden = true
  }

  /** Closes the form, unless its fields are back at once: React's strict mode runs effects twice. */
  leave() {
    queueMicrotask(() => {
      if (this.isHidden) this.close()
    })
  }

  private close() {
    if (!this.isOpen) return
    this.isOpen = false
    this.unsubscribe()
    openForms.delete(this.name)
    if (this.form.keeps === 'draft') leaveDraft(this.form.draft)
    formActions.close({ form: this.name, destroy: !this.form.keeps, keptSecrets: [...this.keptSecrets] })
    this.secretFields.clear()
    this.keptSecrets.clear()
    this.checked = undefined
    this.hasStarted = false
  }

  /** The customer has put a hand on the form. While it is still loading, there is nothing to enter. */
  touch() {
    if (this.form.keeps === 'draft' && this.fields.size > 0) touchDraft(this.form.draft)
  }

  update(settings: FormSettings) {
    const before = this.settings
    this.settings = settings
    if (!this.isOpen) return
    if (!isEqual(before.initialValues, settings.initialValues, { deep: true })) this.start()
    if (before.rules !== settings.rules || before.validate !== settings.validate) this.check()
  }

  /** Returns a function that removes the field. */
  addField(path: string, secret: boolean | 'kept'): () => void {
    const field: LiveField = { check: undefined, error: undefined }
    this.fields.set(path, field)
    if (secret) this.secretFields.add(path)
    if (secret === 'kept') this.keptSecrets.add(path)
    if (!this.isHidden) this.register()
    return () => {
      if (this.fields.get(path) !== field) return
      this.fields.delete(path)
      if (this.isHidden) return
      this.register()
      if (field.error !== undefined) this.check()
    }
  }

  /** Screens pass a new function at each drawing, so the form is checked again only if the field's message changes. */
  setCheck(path: string, check: FieldCheck | undefined) {
    const field = this.fields.get(path)
    if (!field || field.check === check) return
    field.check = check
    if (!this.isHidden && !isEqual(field.error, this.errorIn(path, field))) this.check()
  }

  private errorIn(path: string, { check }: LiveField): FormMessage | undefined {
    const form = this.current()
    return check?.(getIn(form?.values, path), this.values(), getIn(form?.initial, path))
  }

  private register() {
    formActions.registerFields({
      form: this.name,
      fields: [...this.fields.keys()],
      secretFields: [...this.secretFields],
    })
  }

  /** Checks the form after any change of its record, also one by another action or from another device. */
  private follow() {
    if (this.isHidden) return
    const form = this.current()
    if (!form?.registeredFields) this.register()
    else if (form.values !== this.checked?.values || form.syncErrors !== this.checked?.syncErrors) this.check()
  }

  private check() {
    const values = this.values()
    const { rules, validate } = this.settings
    const own = {
      ...(rules && validateByRules(typeof rules === 'function' ? rules(values) : rules, values)),
      ...validate?.(values),
    }
    const found: (readonly [path: string, error: unknown])[] = []
    for (const [path, field] of this.fields) {
      field.error = this.errorIn(path, field)
      if (field.error !== undefined) found.push([path, field.error])
    }
    // Where both say something, the form's own words replace the field's, which are more general.
    for (const [field, error] of Object.entries(own)) found.push([joinPath(this.section, field), error])
    const errors = treeOf(found)
    const form = this.current()
    const isKnown = isEqual(form?.syncErrors ?? {}, errors, { deep: true })
    this.checked = { ...form, syncErrors: isKnown ? form?.syncErrors : errors }
    if (!isKnown) formActions.setErrors({ form: this.name, errors })
  }

  change(field: string, value: unknown) {
    const path = joinPath(this.section, field)
    const { change } = formActions
    const send = this.secretFields.has(path) ? change.secretly : change
    send({ form: this.name, field: path, value })
  }

  reset = () => this.form.reset()

  /** Shows the errors of these fields, and leads to the first of them. */
  showErrors(fields: readonly string[]) {
    formActions.touch({ form: this.name, fields })
    this.showFirst(new Set(fields))
  }

  /** Sends the values when all fields are right; otherwise shows what is wrong. Does nothing while it is being sent. */
  async submit(onSubmit: Submit | undefined = this.settings.onSubmit) {
    if (this.isSubmitting || this.current()?.submitting) return
    this.check()
    formActions.touch({ form: this.name, fields: [...this.fields.keys()] })
    const wrong = wrongFields(this.current())
    if (wrong.length > 0) {
      this.showFirst(new Set(wrong))
      return
    }
    const sending = onSubmit?.(this.values())
    if (!(sending instanceof Promise)) return
    this.isSubmitting = true
    formActions.setSubmitting({ form: this.name, submitting: true })
    try {
      await sending
    } finally {
      this.isSubmitting = false
      formActions.setSubmitting({ form: this.name, submitting: false })
    }
  }
}
