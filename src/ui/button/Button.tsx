import type { ButtonHTMLAttributes, MouseEvent, ReactNode, Ref } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import './Button.css'

export interface ButtonProps extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'type'> {
  /** The label; it may be given as the children instead. */
  readonly text?: ReactNode
  readonly type?: 'button' | 'submit'
  /** Looks disabled and still takes clicks, so that a click can show what is missing. */
  readonly classDisabled?: boolean
  /** The action is running: further clicks are ignored. Unlike a disabled button it keeps the focus. */
  readonly isBusy?: boolean
  /** The look: none for the page's main action, `second`, `outline`, `third` (a plain link), `red`, … */
  readonly classModifiers?: Modifier<
    | 'second'
    | 'third'
    | 'outline'
    | 'gray'
    | 'red'
    | 'blue'
    | 'supplemental'
    | 'modal'
    | 'popup-cancel'
    | 'period'
    | 'mobile'
  >
  readonly visible?: boolean
  readonly ref?: Ref<HTMLButtonElement>
}

const ignore = (event: MouseEvent) => event.preventDefault()

export function Button({
  text,
  children = text,
  type = 'button',
  classDisabled = false,
  isBusy,
  classModifiers,
  className,
  visible = true,
  onClick,
  ...attributes
}: ButtonProps) {
  if (!visible) return null
  const classes = mergeModifiers('ryx-button', classModifiers, classDisabled && !isBusy && 'off')
  return (
    <button
      {...attributes}
      aria-busy={isBusy}
      aria-disabled={isBusy || attributes['aria-disabled']}
      onClick={isBusy ? ignore : onClick}
      type={type}
      className={mergeClasses(classes, className)}
    >
      {children}
    </button>
  )
}
