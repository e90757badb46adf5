import type { FocusEvent, KeyboardEvent } from 'react'
import { omniEvents } from '@/core/omni/omniEvents'

/** What inputs have that tell their owner the new value and themselves: `onChange(value, { props })`. */
export interface KeyboardInputProps<Props, Value = string> {
  readonly id?: string | undefined
  readonly onChange?: ((value: Value, component: { readonly props: Props }) => void) | undefined
  readonly onBlur?: ((event: FocusEvent, component: { readonly props: Props }) => void) | undefined
  readonly onKeyDown?: ((event: KeyboardEvent) => void) | undefined
  /** Answers whether Enter goes on to `onKeyDown`. */
  readonly onPressedEnter?: ((event: KeyboardEvent) => boolean) | undefined
  /** Applied to every new value. */
  readonly normalizer?: ((value: Value) => Value) | undefined
  readonly readOnly?: boolean | undefined
  readonly disabled?: boolean | undefined
}

/** The handlers of such an input's element. One that can't be changed has no `onChange`. */
export function keyboardInputBase<Props extends KeyboardInputProps<Props, Value>, Value = string>(props: Props) {
  const { onChange, normalizer, onBlur, onKeyDown, onPressedEnter, readOnly, disabled } = props
  return {
    onChange:
      onChange && !readOnly && !disabled
        ? (value: Value) => onChange(normalizer ? normalizer(value) : value, { props })
        : undefined,
    onBlur: (event: FocusEvent) => {
      omniEvents.fieldBlur()
      onBlur?.(event, { props })
    },
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter' || !onPressedEnter || onPressedEnter(event)) onKeyDown?.(event)
    },
  }
}
