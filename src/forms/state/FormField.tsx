import type { ReactNode } from 'react'
import type { FieldName } from './declareForm'
import { type Field, type FieldOptions, useField } from './useField'

interface FormFieldProps extends FieldOptions {
  readonly name: FieldName
  readonly children: (field: Field) => ReactNode
}

/** Binds any input where no component of its own is worth it. */
export function FormField({ name, children, ...options }: FormFieldProps) {
  const field = useField(name, options)
  return options.visible === false ? null : children(field)
}
