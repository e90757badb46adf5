import type { ReactNode } from 'react'
import type { FieldName } from './declareForm'
import { type Field, type FieldOptions, useField } from './useField'

interface FormFieldProps extends FieldOptions {
  readonly name: FieldName
  readonly children: (field: Field) => ReactNode
}

/** Binds any input to a field of the form, without a component of its own. */
export function FormField({ name, children, ...options }: FormFieldProps) {
  const field = useField(name, options)
  return options.visible === false ? null : children(field)
}
