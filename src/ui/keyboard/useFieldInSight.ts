import { type RefObject, useEffect } from 'react'

const fieldIn = (content: Element) => {
  const { activeElement } = document
  return activeElement?.matches('input, textarea') && content.contains(activeElement) ? activeElement : undefined
}

/** Follows the field in use when what has just been loaded above pushes it out of a small phone's page. */
export function useFieldInSight(page: RefObject<HTMLElement | null>, isNarrow: boolean) {
  useEffect(() => {
    const frame = page.current
    const content = frame?.firstElementChild
    if (!content || !isNarrow) return
    let isLeft = false
    const followScroll = () => {
      const edges = frame.getBoundingClientRect()
      const field = fieldIn(content)?.getBoundingClientRect() ?? edges
      isLeft = field.top < edges.top || field.bottom > edges.bottom
    }
    const observer = new ResizeObserver(() => {
      // Who has scrolled away from the field is reading something else.
      if (!isLeft) fieldIn(content)?.scrollIntoView({ block: 'nearest' })
    })
    observer.observe(content)
    frame.addEventListener('scroll', followScroll)
    frame.addEventListener('focusin', followScroll)
    return () => {
      observer.disconnect()
      frame.removeEventListener('scroll', followScroll)
      frame.removeEventListener('focusin', followScroll)
    }
  }, [page, isNarrow])
}
