import type { FocusEvent, KeyboardEvent } from 'react'
import { omniEvents } from '@/core/omni/omniEvents'

/** The props of an input that reports its new value together with its props: `onChange(value, { props })`. */
export interface KeyboardInputProps<Props, Value = string> {
  readonly id?: string | undefined
  readonly onChange?: ((value: Value, component: { readonly props: Props }) => void) | undefined
  readonly onBlur?: ((event: FocusEvent, component: { readonly props: Props }) => void) | undefined
  readonly onKeyDown?: ((event: KeyboardEvent) => void) | undefined
  /** Returns whether `onKeyDown` is called for Enter too. */
  readonly onPressedEnter?: ((event: KeyboardEvent) => boolean) | undefined
  /** Applied to every new value. */
  readonly normalizer?: ((value: Value) => Value) | undefined
  readonly readOnly?: boolean | undefined
  readonly disabled?: boolean | undefined
}

/** The handlers for the element of an input. One that can't be changed has no `onChange`. */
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
