import type { ButtonHTMLAttributes, ReactNode, Ref } from 'react'
import { type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import './Button.css'

export interface ButtonProps extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'type'> {
  /** The label; it may be given as the children instead. */
  readonly text?: ReactNode
  readonly type?: 'button' | 'submit'
  /** Looks disabled and still takes clicks, so that a click can show what is missing. */
  readonly classDisabled?: boolean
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

export function Button({
  text,
  children = text,
  type = 'button',
  classDisabled = false,
  classModifiers,
  className,
  visible = true,
  ...attributes
}: ButtonProps) {
  if (!visible) return null
  const classes = mergeModifiers('ryx-button', classModifiers, classDisabled && 'off')
  return (
    <button {...attributes} type={type} className={mergeClasses(classes, className)}>
      {children}
    </button>
  )
}
