import { type ReactNode, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { digits } from '@/i18n/masks/letters'
import type { Normaliser } from '@/i18n/masks/normaliser'
import { HideIcon } from '@/icons/actions/HideIcon'
import { ShowIcon } from '@/icons/actions/ShowIcon'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { KeyboardButton } from '@/ui/keyboard/KeyboardButton'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import type { FieldName } from '../state/declareForm'
import { asText, type FieldOptions, useField } from '../state/useField'
import { MaskedInput, type MaskedInputProps } from './MaskedInput'

type ElementProps = Omit<MaskedInputProps, 'value' | 'onChange' | 'name' | 'type' | 'rules' | 'drawText' | 'required'>

export interface InputFieldProps extends Omit<FieldOptions, 'normalize' | 'autoFocus'>, FieldTexts, ElementProps {
  readonly name: FieldName
  readonly type?: 'text' | 'password' | 'email' | 'tel'
  readonly placeholderText?: TextKey | undefined
  /** Opens a keyboard with digits; without a mask, other characters are removed. */
  readonly digitsOnly?: boolean
  /** Turns what was typed into what the form keeps. */
  readonly normalizer?: Normaliser | undefined
  /** Called with every new value, before the form's value changes. */
  readonly onChangeValue?: ((value: string) => void) | undefined
  /** The value is personal data that the bank shows masked: its stars are accepted. */
  readonly sensitiveData?: boolean
  readonly hasClear?: boolean
  /** Lets the customer show the typed password. */
  readonly hasEye?: boolean
  /** On wide pages it has a button for the on-screen keyboard. */
  readonly isVk?: boolean
  /** Shown at the end of the field. As a function it gets the field's text and what changes it. */
  readonly rightPicker?: ReactNode | ((text: string, change: (text: string) => void) => ReactNode)
}

/** An element of the type "email" doesn't report its caret, so such a field is a text with the right keyboard. */
const kinds: Readonly<Record<string, ElementProps>> = {
  email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none', spellCheck: false },
  tel: { inputMode: 'tel' },
  password: { autoComplete: 'off' },
}

/** The text field of a form. */
export function InputField({
  name,
  validate,
  secret,
  visible = true,
  type = 'text',
  placeholderText,
  digitsOnly = false,
  normalizer,
  onChangeValue,
  hasClear = false,
  hasEye = true,
  isVk = false,
  rightPicker,
  labelText,
  required,
  labelHint,
  labelButton,
  supplementaryLink,
  tipText,
  activeTipText,
  unsafeTip,
  validateOnChange,
  classModifiers,
  sensitiveData = false,
  ...attributes
}: InputFieldProps) {
  const { autoFocus } = attributes
  const options = { validate, secret: secret ?? type === 'password', visible, autoFocus }
  const { input, meta } = useField(name, { ...options, format: asText })
  const [isReadable, setReadable] = useState(false)
  const translate = useTranslator()
  if (!visible) return null

  const { mask, readOnly = false, disabled = false } = attributes
  const normalise = digitsOnly && !mask ? digits : normalizer
  const change = (typed: string) => {
    const value = normalise ? normalise(typed, input.value, undefined, undefined, undefined, sensitiveData) : typed
    if (readOnly || value === input.value) return
    onChangeValue?.(value)
    input.onChange(value)
  }
  const hasText = input.value.trim() !== ''
  const frame = { labelText, required, labelHint, labelButton, supplementaryLink, tipText, activeTipText, unsafeTip }

  return (
    <FieldFrame
      {...frame}
      meta={meta}
      validateOnChange={validateOnChange}
      classModifiers={classModifiers}
      isDirt={hasText}
    >
      <div className={mergeModifiers('ryx-form__inp-wrap', isVk && 'with-vk')}>
        <MaskedInput
          {...kinds[type]}
          {...(digitsOnly && { inputMode: 'numeric' })}
          placeholder={placeholderText && translate(placeholderText)}
          {...attributes}
          {...input}
          type={type === 'password' && !isReadable ? 'password' : 'text'}
          onChange={change}
          sensitiveData={sensitiveData}
          data-vk={isVk || undefined}
        />
        {hasClear && hasText && !readOnly && !disabled && (
          <button
            type="button"
            className="ryx-form__end"
            aria-label={translate('common/clear')}
            onClick={() => input.onChange('')}
          >
            <CloseIcon width={20} />
          </button>
        )}
        {type === 'password' && hasEye && (
          <button
            type="button"
            className="ryx-form__end"
            aria-label={translate('app/showPassword')}
            aria-pressed={isReadable}
            onClick={() => setReadable(!isReadable)}
          >
            {isReadable ? <HideIcon /> : <ShowIcon />}
          </button>
        )}
        {isVk && !readOnly && !disabled && <KeyboardButton />}
        {typeof rightPicker === 'function' ? rightPicker(input.value, change) : rightPicker}
      </div>
    </FieldFrame>
  )
}
