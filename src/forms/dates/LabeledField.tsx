import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import type { FieldName } from '../state/declareForm'
import { asText, type FieldOptions, useField } from '../state/useField'
import { InputDate, type InputDateProps } from './InputDate'

type DateProps = Omit<InputDateProps, 'name' | 'value' | 'onFocus' | 'onBlur' | 'classModifiers'>

export interface LabeledFieldProps extends Omit<FieldOptions, 'normalize'>, FieldTexts, DateProps {
  readonly name: FieldName
}

/** The date field of a form, which keeps "2026-12-31 00:00:00". */
export function LabeledField(props: LabeledFieldProps) {
  const { input, meta } = useField(props.name, { ...props, format: asText })
  if (props.visible === false) return null
  return (
    <FieldFrame {...props} id={undefined} meta={meta} isDirt={input.value.trim() !== ''}>
      <InputDate
        {...props}
        {...input}
        classModifiers={undefined}
        onChange={(value, field) => {
          input.onChange(value)
          props.onChange?.(value, field)
        }}
      />
    </FieldFrame>
  )
}
