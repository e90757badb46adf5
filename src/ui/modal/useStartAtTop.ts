import { useEffect, useRef } from 'react'
import { useSelector } from '@/core/store/hooks'

/**
 * Scrolls a window to its top whenever it shows something else. While a document is being signed, the window is hidden
 * and can't be scrolled. The returned ref belongs to an element right inside of the window.
 */
export function useStartAtTop<Content extends HTMLElement>(shown: unknown) {
  const isHidden = useSelector(({ confirmation }) => confirmation.visible)
  const content = useRef<Content>(null)
  const begun = useRef<unknown>(undefined)
  useEffect(() => {
    const scroller = content.current?.parentElement
    if (!scroller || isHidden || begun.current === shown) return
    begun.current = shown
    scroller.scrollTop = 0
  }, [shown, isHidden])
  return content
}
