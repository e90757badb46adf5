import { type FocusEvent, useLayoutEffect, useMemo, useRef } from 'react'
import { shallowEqual } from 'react-redux'
import { omniEvents } from '@/core/omni/omniEvents'
import { useSelector } from '@/core/store/hooks'
import { getIn, isRecord, joinPath } from '@/core/utils/paths'
import { afterPress } from '@/core/utils/timing/afterPress'
import type { FormMessage } from '../validation/validate'
import type { FieldName } from './declareForm'
import { useFormPlace } from './formPlace'
import { errorOf, type FieldMarks, formActions } from './formSlice'
import type { FieldCheck } from './liveForm'
import { isSameValue } from './reinitialize'

export interface FieldOptions {
  /** The message of what is wrong with the value, or nothing. */
  readonly validate?: FieldCheck | undefined
  /** Turns what was typed into what is stored. */
  readonly normalize?: ((value: unknown, previous: unknown) => unknown) | undefined
  /**
   * A password or a code: never logged or sent to other channels, and gone when the page closes. One that is "kept"
   * stays in the memory of this device, with the form's other values.
   */
  readonly secret?: boolean | 'kept' | undefined
  /** False leaves the field out of the form: its errors don't count. */
  readonly visible?: boolean | undefined
  /** Focused by code: leaving it unchanged shows no error. */
  readonly autoFocus?: boolean | undefined
}

/** What an input takes: spread it over an `<input>`, or hand over the value. */
export interface FieldInput<Shown = unknown> {
  /** The full name within the form. */
  readonly name: string
  readonly value: Shown
  readonly onChange: (valueOrEvent: unknown) => void
  readonly onFocus: () => void
  readonly onBlur: (event?: FocusEvent) => void
}

export interface FieldMeta {
  readonly form: string
  readonly error: FormMessage | undefined
  readonly invalid: boolean
  /** The field has been left or the form was refused: the error may show. */
  readonly touched: boolean
  readonly visited: boolean
  readonly active: boolean
  /** Differs from its initial value. */
  readonly dirty: boolean
}

export interface Field<Shown = unknown> {
  readonly input: FieldInput<Shown>
  readonly meta: FieldMeta
}

interface Formatting<Shown> {
  /** Turns what is stored into what is shown. */
  readonly format: (value: unknown) => Shown
}

/** The usual `format` of a text field. */
export const asText = (value: unknown): string => (value === undefined || value === null ? '' : String(value))

/** Inputs report a new value in two ways: the value itself, or the event of their element. */
function reportedValue(report: unknown): unknown {
  if (!isRecord(report) || !('nativeEvent' in report) || !isRecord(report.target)) return report
  return report.target.type === 'checkbox' ? report.target.checked : report.target.value
}

/** Binds an input to the field of the surrounding form. The component is drawn again only when this field changes. */
export function useField<Shown>(name: FieldName, options: FieldOptions & Formatting<Shown>): Field<Shown>
export function useField(name: FieldName, options?: FieldOptions): Field
export function useField(name: FieldName, options: FieldOptions & Partial<Formatting<unknown>> = {}): Field {
  const { form, section, listener } = useFormPlace()
  const path = joinPath(section, name)
  const { validate, normalize, secret = false, visible = true, autoFocus = false, format } = options

  const { value, error, touched, visited, active, dirty } = useSelector(state => {
    const record = form.read(state)
    const marks = getIn(record?.fields, path)
    const { touched, visited }: FieldMarks = isRecord(marks) ? marks : {}
    const value = getIn(record?.values, path)
    return {
      value,
      error: errorOf(record, path),
      touched: touched === true,
      visited: visited === true,
      active: record?.active === path,
      dirty: !isSameValue(value, getIn(record?.initial, path)),
    }
  }, shallowEqual)

  useLayoutEffect(() => (visible ? form.addField(path, secret) : undefined), [form, path, secret, visible])
  useLayoutEffect(() => form.setCheck(path, validate))

  const latest = useRef({ value, normalize, dirty })
  useLayoutEffect(() => {
    latest.current = { value, normalize, dirty }
  })
  const wasFocusedByCode = useRef(autoFocus)
  const handlers = useMemo(
    () => ({
      onChange: (report: unknown) => {
        const { value: previous, normalize: normalized } = latest.current
        const next = normalized ? normalized(reportedValue(report), previous) : reportedValue(report)
        const send = secret ? formActions.change.secretly : formActions.change
        send({ form: form.name, field: path, value: next })
        listener?.onChange(next)
      },
      onFocus: () => void formActions.focus({ form: form.name, field: path }),
      onBlur: (event?: FocusEvent) => {
        // A message or a list over the page takes the focus, but the customer has not left the field.
        const { target, relatedTarget } = event ?? {}
        const list = relatedTarget?.closest('[role=dialog]')
        const isCovered = target?.closest('[inert]') != null || (list != null && !list.contains(target ?? null))
        const staysUntouched = (wasFocusedByCode.current || isCovered) && !latest.current.dirty
        wasFocusedByCode.current = false
        afterPress(() => formActions.blur({ form: form.name, field: path, staysUntouched }))
        omniEvents.fieldBlur()
        listener?.onBlur()
      },
    }),
    [form, path, secret, listener],
  )

  return {
    input: { name: path, value: format ? format(value) : value, ...handlers },
    meta: { form: form.name, error, invalid: error !== undefined, touched, visited, active, dirty },
  }
}
