import { type HTMLAttributes, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import './ScrollArea.css'

export interface ScrollAreaHandle {
  /** Positions in per cent of the content; null leaves a position unchanged. */
  scrollTo(vertical?: number | null, horizontal?: number | null): void
}

interface ScrollAreaProps extends HTMLAttributes<HTMLDivElement> {
  readonly children: ReactNode
  readonly ref?: Ref<ScrollAreaHandle>
}

/** A box whose content scrolls inside it, with scroll bars that are always visible. */
export function ScrollArea({ ref, className, children, ...attributes }: ScrollAreaProps) {
  const view = useRef<HTMLDivElement>(null)
  useImperativeHandle(ref, () => ({
    scrollTo(vertical = null, horizontal = null) {
      const { current } = view
      if (!current) return
      if (vertical !== null) current.scrollTop = (Math.min(vertical, 100) * current.scrollHeight) / 100
      if (horizontal !== null) current.scrollLeft = (Math.min(horizontal, 100) * current.scrollWidth) / 100
    },
  }))
  return (
    <div {...attributes} ref={view} className={mergeClasses('ryx-scroll-area', className)}>
      {children}
    </div>
  )
}
