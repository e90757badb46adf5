import type { RootState } from '@/core/store/state'
import { appStore, getState } from '@/core/store/store'
import { getIn, isRecord, joinPath, treeOf } from '@/core/utils/paths'
import { isEqual } from '@/core/utils/values'
import { type FieldValidationRules, type FormMessage, validate as validateByRules } from '../validation/validate'
import {
  type FormErrors,
  type FormState,
  type FormValues,
  formActions,
  initialized,
  selectForm,
  wrongFields,
} from './formSlice'

/** A field's own check: the message of what is wrong, or nothing. */
export type FieldCheck = (value: unknown, values: FormValues) => FormMessage | undefined

export interface FormSettings {
  readonly initialValues?: FormValues | undefined
  /** The form's rules, or how they follow from its values. */
  readonly rules?: FieldValidationRules | ((values: FormValues) => FieldValidationRules) | undefined
  /** Checks that rules can't tell: messages by field. */
  readonly validate?: ((values: FormValues) => FormErrors) | undefined
  /** A promise keeps the form submitting until it settles. */
  readonly onSubmit?: ((values: FormValues) => unknown) | undefined
  /** False keeps what was typed when the page closes. */
  readonly destroyOnUnmount?: boolean | undefined
  /** Starts anew when the page opens again or gives other initial values. */
  readonly enableReinitialize?: boolean | undefined
  /** What the customer has changed outlives a new start. */
  readonly keepDirtyOnReinitialize?: boolean | undefined
}

interface LiveField {
  check: FieldCheck | undefined
  error: FormMessage | undefined
}

type Submit = (values: FormValues) => unknown

/** The open forms by their names, for code that stands outside of them. */
const openForms = new Map<string, LiveForm>()

export const findOpenForm = (name: string): LiveForm | undefined => openForms.get(name)

/** What a form on the screen knows beside its record: its rules, its fields and whom to call when it is sent. */
export class LiveForm {
  private readonly fields = new Map<string, LiveField>()
  private readonly secretFields = new Set<string>()
  private isOpen = false
  private hasBegun = false
  private isHidden = true
  private isSubmitting = false
  private checked: Pick<FormState, 'values' | 'syncErrors'> | undefined
  private preview: { readonly of: FormState | undefined; readonly form: FormState | undefined } | undefined
  private unsubscribe = () => {}

  /** With a form key everything of this form stands in that section of its record. */
  constructor(
    readonly name: string,
    readonly formKey: string | undefined,
    private settings: FormSettings,
    private readonly showFirst: (fields: ReadonlySet<string>) => void,
  ) {}

  /** The record; before the form has opened, what it will be then: the first paint shows the right values. */
  read(state: RootState): FormState | undefined {
    const form = selectForm(state, this.name)
    if (this.isOpen) return form
    if (!this.preview || this.preview.of !== form) this.preview = { of: form, form: this.begun(form) }
    return this.preview.form
  }

  private current = () => selectForm(getState(), this.name)

  values(): FormValues {
    const values = this.current()?.values
    const own = this.formKey ? getIn(values, this.formKey) : values
    return isRecord(own) ? own : {}
  }

  /** How the form starts from its initial values, or nothing when the record is to stay as it is. */
  private newStart(form: FormState | undefined) {
    const { initialValues, enableReinitialize = false, keepDirtyOnReinitialize = false } = this.settings
    const initial = this.formKey ? getIn(form?.initial, this.formKey) : form?.initial
    if (!initialValues || (!enableReinitialize && (this.hasBegun || initial !== undefined))) return undefined
    // What another page has prepared for this form stays at its first start.
    const options = { formKey: this.formKey, keepDirty: keepDirtyOnReinitialize || !enableReinitialize }
    return [initialValues, options] as const
  }

  private begun(form: FormState | undefined): FormState | undefined {
    const start = this.newStart(form)
    return start ? initialized(form ?? {}, ...start) : form
  }

  private begin() {
    const start = this.newStart(this.current())
    if (start) formActions.initialize({ form: this.name, values: start[0], ...start[1] })
    this.hasBegun ||= this.settings.initialValues !== undefined
  }

  /** Called when the fields are on the screen: at first, and when they come back after having been hidden. */
  show() {
    this.isHidden = false
    if (!this.isOpen) {
      openForms.get(this.name)?.close()
      openForms.set(this.name, this)
      this.isOpen = true
      this.begin()
      this.unsubscribe = appStore.subscribe(() => this.follow())
    }
    this.register()
    this.check()
  }

  hide() {
    this.isHidden = true
  }

  /** The page is leaving, unless React only tries its effects twice. */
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
    formActions.close({ form: this.name, destroy: this.settings.destroyOnUnmount !== false })
    this.secretFields.clear()
    this.checked = undefined
    this.hasBegun = false
  }

  update(settings: FormSettings) {
    const before = this.settings
    this.settings = settings
    if (!this.isOpen) return
    if (!isEqual(before.initialValues, settings.initialValues, { deep: true })) this.begin()
    if (before.rules !== settings.rules || before.validate !== settings.validate) this.check()
  }

  /** Returns what takes the field off again. */
  addField(path: string, secret: boolean): () => void {
    const field: LiveField = { check: undefined, error: undefined }
    this.fields.set(path, field)
    if (secret) this.secretFields.add(path)
    if (!this.isHidden) this.register()
    return () => {
      if (this.fields.get(path) !== field) return
      this.fields.delete(path)
      if (this.isHidden) return
      this.register()
      if (field.error !== undefined) this.check()
    }
  }

  /** Screens make their checks anew at each drawing; only one that finds something else is worth a look at the form. */
  setCheck(path: string, check: FieldCheck | undefined) {
    const field = this.fields.get(path)
    if (!field || field.check === check) return
    field.check = check
    if (!this.isHidden && !isEqual(field.error, this.errorIn(path, field))) this.check()
  }

  private errorIn(path: string, { check }: LiveField): FormMessage | undefined {
    return check?.(getIn(this.current()?.values, path), this.values())
  }

  private register() {
    formActions.registerFields({
      form: this.name,
      fields: [...this.fields.keys()],
      secretFields: [...this.secretFields],
    })
  }

  /** Answers every change of the record, also those that a business action or another channel made. */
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
    const found = Object.entries(own).map(([field, error]) => [joinPath(this.formKey, field), error] as const)
    for (const [path, field] of this.fields) {
      field.error = this.errorIn(path, field)
      if (field.error !== undefined) found.push([path, field.error])
    }
    const errors = treeOf(found)
    const form = this.current()
    const isKnown = isEqual(form?.syncErrors ?? {}, errors, { deep: true })
    this.checked = { ...form, syncErrors: isKnown ? form?.syncErrors : errors }
    if (!isKnown) formActions.setErrors({ form: this.name, errors })
  }

  change(field: string, value: unknown) {
    const path = joinPath(this.formKey, field)
    const { change } = formActions
    const send = this.secretFields.has(path) ? change.secretly : change
    send({ form: this.name, field: path, value })
  }

  reset() {
    formActions.reset({ form: this.name, formKey: this.formKey })
  }

  /** Sends the values when all fields are right; otherwise shows what is wrong. While one sending runs nothing happens. */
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
