import { type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { ifFocusIsLost } from '@/platform/layers'
import { ScrollArea } from '../scroll/ScrollArea'
import { Popup } from './Popup'
import './DropDown.css'

interface DropDownProps {
  /** Called on Escape, a click beside it, or when the focus leaves it. */
  readonly onClose: () => void
  readonly 'aria-labelledby'?: string | undefined
  /** Shown above the content; doesn't scroll with it. */
  readonly header?: ReactNode
  /** An element here or in the header has to take the focus. */
  readonly children: ReactNode
}

/** A window right below the field that it belongs to. It is open while it is drawn. */
export function DropDown({ onClose, header, children, ...label }: DropDownProps) {
  const panel = useRef<HTMLDivElement>(null)
  const [opener] = useState(() => document.activeElement)
  useLayoutEffect(() => {
    panel.current?.scrollIntoView?.({ block: 'nearest' })
    return () =>
      ifFocusIsLost(() => {
        if (opener instanceof HTMLElement) opener.focus({ preventScroll: true })
      })
  }, [opener])

  const closeWithFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) onClose()
  }
  return (
    <Popup value onChange={onClose} hideOnEsc hideOnOutsideClick placeInParent className="ryx-drop-down">
      <div
        {...label}
        ref={panel}
        role="dialog"
        className="ryx-drop-down__panel"
        // What is pressed beside the entries leaves the focus in here.
        tabIndex={-1}
        onBlur={closeWithFocus}
      >
        {header && <div className="ryx-drop-down__header">{header}</div>}
        <ScrollArea className="ryx-drop-down__inner">{children}</ScrollArea>
      </div>
    </Popup>
  )
}
