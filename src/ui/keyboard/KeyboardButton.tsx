import type { MouseEvent } from 'react'
import { useTranslator } from '@/i18n/localize'
import { KeyboardIcon } from '@/icons/controls/KeyboardIcon'
import { virtualKeyboardActions } from './virtualKeyboardSlice'

/** Stands beside a field and opens the keyboard on the screen for it. */
export function KeyboardButton() {
  const translate = useTranslator()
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
