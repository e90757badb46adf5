import { type ReactNode, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { digits, email } from '@/i18n/masks/letters'
import type { Normaliser } from '@/i18n/masks/normaliser'
import { HideIcon } from '@/icons/actions/HideIcon'
import { ShowIcon } from '@/icons/actions/ShowIcon'
import { KeyboardButton } from '@/ui/keyboard/KeyboardButton'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import type { FieldName } from '../state/declareForm'
import type { FieldCheck } from '../state/liveForm'
import { isSameValue } from '../state/reinitialize'
import { asText, type FieldOptions, useField } from '../state/useField'
import { passesFilter } from '../typing/textRules'
import { ClearButton } from './ClearButton'
import { MaskedInput, type MaskedInputProps } from './MaskedInput'
import { foreignIn, misfitOf } from './misfit'

type ElementProps = Omit<
  MaskedInputProps,
  'value' | 'onChange' | 'name' | 'type' | 'rules' | 'drawText' | 'required' | 'misfit'
>

export interface InputFieldProps extends Omit<FieldOptions, 'normalize' | 'autoFocus'>, FieldTexts, ElementProps {
  readonly name: FieldName
  readonly type?: 'text' | 'password' | 'email' | 'tel'
  readonly placeholderText?: TextKey | undefined
  /** Opens a keyboard with digits; without a mask, other characters are refused. */
  readonly digitsOnly?: boolean
  /** Turns what was typed into what the form keeps. A text with characters that it would drop stays and is refused. */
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
  email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none' },
  tel: { inputMode: 'tel' },
  password: { autoComplete: 'off' },
}

/**
 * React holds the field that had the focus, with what was typed there, until it hears that the focus has left. A field
 * that leaves the page together with its focus doesn't say so.
 */
const releaseSecret = () => () =>
  void setTimeout(() => document.getElementById('application')?.dispatchEvent(new FocusEvent('focusout')))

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
  const { autoFocus, mask, maskChar, charsFilter, maxLength, readOnly = false, disabled = false } = attributes
  const normalise = digitsOnly && !mask ? digits : (normalizer ?? (type === 'email' ? email : undefined))
  const clean = (typed: string, previous?: string) =>
    normalise ? normalise(typed, previous, undefined, undefined, undefined, sensitiveData) : typed
  const misfit = (text: string, longest = maxLength) =>
    readOnly || disabled ? undefined : misfitOf(text, { mask, maskChar, charsFilter, maxLength: longest, clean })
  const accepts = (text: string) =>
    foreignIn(text, clean).length === 0 && (!charsFilter || passesFilter(text, charsFilter))
  // What the bank has given passes unchanged, like a phone of another country.
  const checkAll: FieldCheck = (value, values, initial) =>
    validate?.(value, values, initial) ?? (isSameValue(value, initial) ? undefined : misfit(asText(value)))
  const options = {
    validate: checkAll,
    secret: secret ?? type === 'password',
    visible,
    autoFocus,
  }
  const { input, meta } = useField(name, { ...options, format: asText })
  const [isReadable, setReadable] = useState(false)
  const translate = useTranslator()
  if (!visible) return null

  const change = (typed: string) => {
    const value = misfit(typed, Number.POSITIVE_INFINITY) ? typed : clean(typed, input.value)
    if (readOnly || value === input.value) return
    onChangeValue?.(value)
    input.onChange(value)
  }
  const hasText = input.value.trim() !== ''
  const end = typeof rightPicker === 'function' ? rightPicker(input.value, change) : rightPicker
  const frame = { labelText, required, labelHint, labelButton, supplementaryLink, tipText, activeTipText, unsafeTip }

  return (
    <FieldFrame
      {...frame}
      meta={meta}
      // Going on with it can't make it right, so this is said at once.
      validateOnChange={validateOnChange || misfit(input.value) !== undefined}
      classModifiers={[(readOnly || disabled) && !end && 'label', ...[classModifiers].flat()]}
      isDirt={hasText}
    >
      <div
        ref={options.secret ? releaseSecret : undefined}
        className={mergeModifiers('ryx-form__inp-wrap', isVk && 'with-vk')}
      >
        <MaskedInput
          {...kinds[type]}
          {...(digitsOnly && { inputMode: 'numeric' })}
          placeholder={placeholderText && translate(placeholderText)}
          {...attributes}
          {...input}
          type={type === 'password' && !isReadable ? 'password' : 'text'}
          // A keyboard would begin a shown password with a capital, and a browser would store it with its open tabs.
          {...(isReadable && { autoComplete: 'off', autoCapitalize: 'none' })}
          misfit="stays"
          // Nobody sees that a password has stopped growing.
          maxLength={type === 'password' ? undefined : maxLength}
          charsFilter={accepts}
          onChange={change}
          sensitiveData={sensitiveData}
          data-vk={isVk || undefined}
        />
        {hasClear && hasText && !readOnly && !disabled && (
          <ClearButton className="ryx-form__end" onClear={() => input.onChange('')} />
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
        {end}
      </div>
    </FieldFrame>
  )
}
