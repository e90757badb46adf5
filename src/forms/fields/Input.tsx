import { omniEvents } from '@/core/omni/omniEvents'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { KeyboardButton } from '@/ui/keyboard/KeyboardButton'
import { PhoneBookPicker } from '../phoneBook/PhoneBookPicker'
import { phoneIn } from '../typing/maskFormat'
import { type KeyboardInputProps, keyboardInputBase } from './keyboardInputBase'
import { MaskedInput, type MaskedInputProps } from './MaskedInput'

type ElementProps = Omit<MaskedInputProps, 'rules' | 'drawText' | keyof KeyboardInputProps<unknown>>

export interface InputProps extends KeyboardInputProps<InputProps>, ElementProps {
  readonly classModifiers?: Modifier<'area'>
  /** On wide pages it has a button for the on-screen keyboard. */
  readonly isVk?: boolean
  /** In the phone's app it can be filled from the contacts. */
  readonly isPhoneNumber?: boolean
}

/** A text input outside of a form: its owner keeps the value. */
export function Input(props: InputProps) {
  const {
    classModifiers,
    isVk = false,
    isPhoneNumber,
    normalizer,
    onPressedEnter,
    className,
    mask,
    ...attributes
  } = props
  const handlers = keyboardInputBase(props)
  const base = className ?? 'ryx-form__inp'
  const takePhone = (phone: string) => {
    handlers.onChange?.(phoneIn(mask, phone))
    omniEvents.fieldBlur()
  }
  return (
    <div className={mergeModifiers('ryx-form__inp-wrap', isVk && 'with-vk')}>
      <MaskedInput
        {...attributes}
        {...handlers}
        mask={props.readOnly ? undefined : mask}
        keepsMaskCase
        className={mergeModifiers(base, classModifiers)}
        data-vk={isVk || undefined}
      />
      {isPhoneNumber && handlers.onChange && <PhoneBookPicker onPickPhone={takePhone} />}
      {isVk && handlers.onChange && <KeyboardButton />}
    </div>
  )
}

/** A text area outside of a form. */
export const TextAreaField = (props: InputProps) => <Input {...props} multiline />
