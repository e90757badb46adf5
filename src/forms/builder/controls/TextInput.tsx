/*
 * Draws a text field, with a mask if the field has one, inside a `FieldFrame`, and passes what is
 * typed to `change`. The kind of the field decides which texts are accepted. The controls for a
 * range and a captcha are thin wrappers around the same input.
 */
import type { ReactNode } from 'react'
import { keyboardAndCamera } from '@/platform/device/keyboardAndCamera'
import { MaskedInput, type MaskedInputProps } from '../../fields/MaskedInput'
import { foreignIn } from '../../fields/misfit'
import { FieldFrame } from '../../frame/FieldFrame'
import { PhoneBookPicker } from '../../phoneBook/PhoneBookPicker'
import { asText } from '../../state/useField'
import { phoneIn } from '../../typing/maskFormat'
import { cleanerOf, isKind } from '../description'
import type { ControlProps } from './control'

interface TextInputProps extends ControlProps, Pick<MaskedInputProps, 'type' | 'multiline' | 'autoComplete'> {
  /** Shown at the end of the field. */
  readonly children?: ReactNode
}

/**
 * The rest, `attributes`, reaches `MaskedInput` after the keyboard properties, so a `type` given
 * by the caller wins over one that the numeric keyboard sets.
 */
export function TextInput({ field, frame, change, leave, children, ...attributes }: TextInputProps) {
  const { id, placeholder, readOnly, disabled, mask } = field
  const value = asText(field.value)
  const clean = cleanerOf(field)
  // Only the kinds LATINSTRING and NUMBER have a cleaner; a field of another kind accepts any
  // text.
  const accepts = (text: string) => !clean || foreignIn(text, clean).length === 0
  const { KEYBOARD, mobileKeyboardTypeProps } = keyboardAndCamera
  // A read-only value is drawn without the mask. A number from the phone book bypasses the typing,
  // so `phoneIn` fits it to the mask before it is reported.
  return (
    <FieldFrame {...frame} labelHtmlFor={id} isDirt={value !== ''}>
      <div className="ryx-form__inp-wrap">
        <MaskedInput
          {...(isKind(field, 'NUMBER') && mobileKeyboardTypeProps(KEYBOARD.NUMBER))}
          {...attributes}
          value={value}
          placeholder={placeholder}
          readOnly={readOnly}
          disabled={disabled}
          name={id}
          mask={readOnly ? undefined : mask}
          keepsMaskCase
          misfit="stays"
          charsFilter={accepts}
          onChange={change}
          onBlur={leave}
        />
        {children}
        {field.isPhoneNumber && change && <PhoneBookPicker onPickPhone={phone => change(phoneIn(mask, phone))} />}
      </div>
    </FieldFrame>
  )
}

/**
 * It has its own row in `controlOf`, ahead of the rows for `items`, so a range that also has items
 * isn't drawn as a list.
 */
export const RangeInput = (props: ControlProps) => <TextInput {...props} />

export const CaptchaInput = (props: ControlProps) => (
  <div className="ryx-form__row-captcha">
    <div className="ryx-form__captcha" />
    <TextInput {...props} autoComplete="off" />
  </div>
)
