import { type MouseEvent, useEffect } from 'react'
import { getState } from '@/core/store/store'
import { useTranslator } from '@/i18n/localize'
import { KeyboardIcon } from '@/icons/controls/KeyboardIcon'
import { focusedField } from './typeIntoField'
import { virtualKeyboardActions } from './virtualKeyboardSlice'

/** Stands beside a field and opens the keyboard on the screen for it. */
export function KeyboardButton() {
  const translate = useTranslator()
  // The keyboard goes with its field.
  useEffect(
    () => () => {
      if (getState().virtualKeyboard.isActive && !focusedField()) virtualKeyboardActions.setActive(false)
    },
    [],
  )
  const open = (event: MouseEvent) => {
    event.preventDefault()
    event.stopPropagation()
    event.currentTarget.parentElement?.querySelector<HTMLElement>('input, textarea')?.focus()
    virtualKeyboardActions.setActive(true)
  }
  return (
    <button
      type="button"
      tabIndex={-1}
      className="ryx-form__end ryx-form__vk"
      aria-label={translate('app/virtualKeyboard')}
      onMouseDown={open}
    >
      <KeyboardIcon />
    </button>
  )
}
