import { type FocusEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { ScrollArea } from '../scroll/ScrollArea'
import { Popup } from './Popup'
import './DropDown.css'

interface DropDownProps {
  /** Escape, a click beside it, or the focus has gone on. */
  readonly onClose: () => void
  readonly 'aria-labelledby'?: string | undefined
  /** Stands above the content and doesn't scroll with it. */
  readonly header?: ReactNode
  /** Takes the focus, here or in the header. */
  readonly children: ReactNode
}

/** A window right below the field that it belongs to. It is open while it is drawn. */
export function DropDown({ onClose, header, children, ...label }: DropDownProps) {
  const panel = useRef<HTMLDivElement>(null)
  const [opener] = useState(() => document.activeElement)
  useLayoutEffect(() => {
    panel.current?.scrollIntoView?.({ block: 'nearest' })
    return () =>
      // Later, so that whatever opens next may take the focus first.
      queueMicrotask(() => {
        const isFree = document.activeElement === document.body
        if (isFree && opener instanceof HTMLElement) opener.focus({ preventScroll: true })
      })
  }, [opener])

  const closeBehindFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (relatedTarget && !currentTarget.contains(relatedTarget)) onClose()
  }
  return (
    <Popup value onChange={onClose} hideOnEsc hideOnOutsideClick placeInParent className="ryx-drop-down">
      <div {...label} ref={panel} role="dialog" className="ryx-drop-down__panel" onBlur={closeBehindFocus}>
        {header && <div className="ryx-drop-down__header">{header}</div>}
        <ScrollArea className="ryx-drop-down__inner">{children}</ScrollArea>
      </div>
    </Popup>
  )
}
