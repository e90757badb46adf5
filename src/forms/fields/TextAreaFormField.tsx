import { InputField, type InputFieldProps } from './InputField'

/** A form's field of several lines. */
export const TextAreaFormField = (props: InputFieldProps) => (
  <InputField {...props} multiline className="ryx-textarea-alt" />
)
