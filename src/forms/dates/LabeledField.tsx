/*
 * Joins a date input to one field of the form state. useField supplies the value, the handlers and
 * the error state, misfit adds the date check, and FieldFrame draws the texts around InputDate. A
 * change goes to the form first and then to the owner's onChange.
 */
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import type { FieldName } from '../state/declareForm'
import { isSameValue } from '../state/reinitialize'
import { asText, type FieldOptions, useField } from '../state/useField'
import { wrongDate } from './dateTexts'
import { InputDate, type InputDateProps } from './InputDate'

type DateProps = Omit<InputDateProps, 'name' | 'value' | 'onFocus' | 'onBlur' | 'classModifiers'>

export interface LabeledFieldProps extends Omit<FieldOptions, 'normalize'>, FieldTexts, DateProps {
  readonly name: FieldName
}

/** The date field of a form, which keeps "2026-12-31 00:00:00", or what was typed instead of a date. */
export function LabeledField(props: LabeledFieldProps) {
  const { dateType, onOutOfBounds } = props
  // An owner that hears of a date outside of the bounds gets none.
  const bounds = onOutOfBounds ? {} : { startDate: props.startDate, endDate: props.endDate }
  // A read-only field gets no date error, since the user cannot correct it.
  const misfit = (value: unknown) => (props.readOnly ? undefined : wrongDate(asText(value), { dateType, ...bounds }))
  const { input, meta } = useField(props.name, {
    ...props,
    // A value equal to the initial one skips the date check, while the owner's validate still runs
    // on it.
    validate: (value, values, initial) =>
      (isSameValue(value, initial) ? undefined : misfit(value)) ?? props.validate?.(value, values, initial),
    format: asText,
  })
  // The field leaves here rather than earlier, so the hooks run in the same order whether it is
  // visible or not.
  if (props.visible === false) return null
  return (
    <FieldFrame
      {...props}
      id={undefined}
      meta={meta}
      validateOnChange={props.validateOnChange || misfit(input.value) !== undefined}
      isDirt={input.value.trim() !== ''}
    >
      <InputDate
        {...props}
        {...input}
        onBlur={() => input.onBlur()}
        classModifiers={undefined}
        onChange={(value, field) => {
          input.onChange(value)
          props.onChange?.(value, field)
        }}
      />
    </FieldFrame>
  )
}
