import { type MouseEvent, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { localize, type TextLike } from '@/i18n/localize'
import './CollapsibleText.css'

interface CollapsibleTextProps {
  /** The id of the input that the text is the label of. */
  readonly htmlFor?: string | undefined
  readonly className?: string
  readonly maxHeight?: string
  readonly minHeight?: string
  readonly linkExpandText?: TextLike
  readonly linkCollapseText?: TextLike
  readonly children?: ReactNode
}

/** A long label of which a few lines show, with a link to the rest. */
export function CollapsibleText({
  htmlFor,
  className,
  maxHeight = '35px',
  minHeight = '25px',
  linkExpandText = 'common/expandText',
  linkCollapseText = 'common/collapseText',
  children,
}: CollapsibleTextProps) {
  const text = useRef<HTMLLabelElement>(null)
  const [isLong, setLong] = useState(false)
  const [isCollapsed, setCollapsed] = useState(true)

  // Markup and letters arrive late: the height is known when it has stopped changing.
  useLayoutEffect(() => {
    const label = text.current
    const content = label?.firstElementChild
    if (!label || !content) return
    const measure = () => setLong(content.scrollHeight >= Number.parseInt(maxHeight, 10))
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(content)
    return () => observer.disconnect()
  }, [maxHeight])

  const toggle = (event: MouseEvent) => {
    event.stopPropagation()
    setCollapsed(!isCollapsed)
  }

  return (
    <div className="ryx-collapsible">
      <label
        ref={text}
        htmlFor={htmlFor}
        className={className}
        style={isLong && isCollapsed ? { maxHeight, minHeight, overflow: 'hidden', display: 'block' } : undefined}
      >
        <span className="ryx-collapsible__text">{children}</span>
      </label>
      {isLong && (
        <button type="button" className="ryx-collapsible__toggle" aria-expanded={!isCollapsed} onClick={toggle}>
          {localize.textPropsPrepare(isCollapsed ? linkExpandText : linkCollapseText)}
        </button>
      )}
    </div>
  )
}
