import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { createPortal } from 'react-dom'
import { type ClassPart, type Modifier, mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { keyboardShortcuts } from '@/platform/keyboardShortcuts'
import './Popup.css'

interface PopupProps {
  /** Whether it is shown. The owner keeps this and updates it in `onChange`. */
  readonly value: boolean
  readonly onChange?: (isShown: boolean) => void
  readonly hideOnEsc?: boolean
  readonly hideOnOutsideClick?: boolean
  /** Placed inside its parent element, not over the whole page. */
  readonly placeInParent?: boolean
  /** The first class is the base of the modifiers. */
  readonly className?: string | readonly string[]
  readonly classModifiers?: Modifier<never>
  readonly deleteOverlay?: boolean
  readonly children?: ReactNode
}

/** A list, a hint or a menu that opens beside an element, above the page. */
export function Popup({
  value,
  onChange,
  hideOnEsc = false,
  hideOnOutsideClick = false,
  placeInParent = false,
  className = [],
  classModifiers,
  deleteOverlay = false,
  children,
}: PopupProps) {
  const hide = useEffectEvent(() => onChange?.(false))
  const followsEscape = value && hideOnEsc

  useEffect(() => {
    if (!followsEscape) return
    const shortcut = keyboardShortcuts.register('ESCAPE', () => hide(), { stack: true })
    return () => keyboardShortcuts.unregister(shortcut)
  }, [followsEscape])

  if (!value) return null
  const [base = '', ...others] = typeof className === 'string' ? [className] : className
  const classes: ClassPart[] = [base && mergeModifiers(base, classModifiers), others]
  const layer = (
    <div className={mergeClasses('ryx-popup-layer', ...classes)}>
      {children}
      {!deleteOverlay && (
        // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape does the same
        <div
          className={mergeClasses('ryx-popup-layer__overlay', `${base || 'popup'}__overlay`)}
          // The focus stays, and goes back to what has opened the popup.
          onMouseDown={event => event.preventDefault()}
          onClick={hideOnOutsideClick ? () => onChange?.(false) : undefined}
        />
      )}
    </div>
  )
  return placeInParent ? layer : createPortal(layer, document.body)
}
