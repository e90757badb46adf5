/*
 * Opens the on-screen keyboard from inside a field: a press first focuses the field beside the
 * button, then switches the keyboard on in the store. On removal the button switches it off again
 * unless another field still uses it.
 */
import { type MouseEvent, useEffect } from 'react'
import { getState } from '@/core/store/store'
import { useTranslator } from '@/i18n/startText'
import { KeyboardIcon } from '@/icons/controls/KeyboardIcon'
import { focusedField } from './typeIntoField'
import { virtualKeyboardActions } from './virtualKeyboardSlice'

/** The button in a field that opens the on-screen keyboard for it. */
export function KeyboardButton() {
  const translate = useTranslator()
  // Closes the keyboard when its field is removed.
  useEffect(
    () => () => {
      // Reads the store at the time of removal, since the effect has kept nothing from later
      // renders.
      if (getState().virtualKeyboard.isActive && !focusedField()) virtualKeyboardActions.setActive(false)
    },
    [],
  )
  const open = (event: MouseEvent) => {
    // Otherwise the browser would move the focus away from the field after this handler.
    event.preventDefault()
    event.stopPropagation()
    // The focus has to come before `setActive`, because an active keyboard closes at once when it
    // finds no field. The field is looked for within the button's parent.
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
