import { type MouseEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { localize } from '@/i18n/localize'
import './CollapsibleText.css'

interface CollapsibleTextProps {
  /** The id of the input that the text is the label of. */
  readonly htmlFor?: string | undefined
  readonly className?: string
  /** How much shows while it is collapsed, as lengths of CSS. */
  readonly maxHeight?: string
  readonly minHeight?: string
  readonly linkExpandText?: ReactNode
  readonly linkCollapseText?: ReactNode
  readonly children?: ReactNode
}

/** A long label of which two lines show, with a link to the rest. */
export function CollapsibleText({
  htmlFor,
  className,
  maxHeight,
  minHeight,
  linkExpandText = localize('common/expandText'),
  linkCollapseText = localize('common/collapseText'),
  children,
}: CollapsibleTextProps) {
  const text = useRef<HTMLLabelElement>(null)
  const [isLong, setLong] = useState(false)
  const [isCollapsed, setCollapsed] = useState(true)

  // The height changes when the markup has loaded or the phone is turned.
  useLayoutEffect(() => {
    const label = text.current
    const content = label?.firstElementChild
    if (!content || !isCollapsed) return
    const observer = new ResizeObserver(() => setLong(label.scrollHeight > label.clientHeight))
    observer.observe(content)
    return () => observer.disconnect()
  }, [isCollapsed])

  const looks = [isCollapsed && 'collapsed', isCollapsed && !maxHeight && 'clamped']
  const toggle = (event: MouseEvent) => {
    event.stopPropagation()
    setCollapsed(!isCollapsed)
  }
  return (
    <div className="ryx-collapsible">
      <label
        ref={text}
        htmlFor={htmlFor}
        style={isCollapsed ? { maxHeight, minHeight } : undefined}
        className={mergeClasses(mergeModifiers('ryx-collapsible__text', ...looks), className)}
      >
        <span className="ryx-collapsible__content">{children}</span>
      </label>
      {isLong && (
        <button type="button" className="ryx-collapsible__toggle" aria-expanded={!isCollapsed} onClick={toggle}>
          {isCollapsed ? linkExpandText : linkCollapseText}
        </button>
      )}
    </div>
  )
}
