import { type RefObject, useEffect } from 'react'

/** Follows the field in use when what has just been loaded above pushes it out of a small phone's page. */
export function useFieldInSight(page: RefObject<HTMLElement | null>, isNarrow: boolean) {
  useEffect(() => {
    const content = page.current?.firstElementChild
    if (!content || !isNarrow) return
    const observer = new ResizeObserver(() => {
      const field = document.activeElement
      if (!field?.matches('input, textarea') || !content.contains(field)) return
      // One that lies above was left by a scroll.
      if (field.getBoundingClientRect().top > innerHeight / 4) field.scrollIntoView({ block: 'nearest' })
    })
    observer.observe(content)
    return () => observer.disconnect()
  }, [page, isNarrow])
}
