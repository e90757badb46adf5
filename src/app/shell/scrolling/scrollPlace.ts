import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react'
import { useLocation } from '@/platform/routerAdapter'
import { routerHistory } from '@/platform/routerHistory'

/** The scroll positions, by the key of the step in the browser's history. */
const places = new Map<string, number>()

/** In milliseconds. What a page shows at once has arrived by then. */
const settlingTime = 3000

const customersMoves = ['wheel', 'touchstart', 'pointerdown', 'keydown'] as const

/** Keeps the page at its place while its content arrives, until the customer scrolls. */
function holdPlace(scroller: Element, content: Element, place: number): () => void {
  const observer = new ResizeObserver(() => {
    scroller.scrollTop = place
  })
  const release = () => {
    observer.disconnect()
    clearTimeout(end)
    for (const name of customersMoves) window.removeEventListener(name, release)
  }
  const end = setTimeout(release, settlingTime)
  observer.observe(content)
  for (const name of customersMoves) window.addEventListener(name, release, { passive: true, once: true })
  return release
}

/** A new page starts at its top and gets the focus. A page to which the customer goes back opens where they left it. */
export function useScrollPlace(page: RefObject<HTMLElement | null>, mobile: boolean) {
  const { pathname, key } = useLocation()
  const isReturn = routerHistory.action === 'POP'
  const shown = useRef({ pathname, key })

  // The sign-in page has no frame, so the document itself may have been scrolled.
  useLayoutEffect(() => void document.scrollingElement?.scrollTo(0, 0), [])

  useLayoutEffect(() => {
    const isNewPage = shown.current.pathname !== pathname
    shown.current = { pathname, key }
    const scroller = mobile ? page.current : document.scrollingElement
    if (!scroller || !isNewPage) return
    const place = isReturn ? (places.get(key) ?? 0) : 0
    // Firefox still has to move the page for what has left it above. Asked for the place, it does so before it is set.
    if (scroller.scrollTop !== place) scroller.scrollTop = place
    if (!page.current?.contains(document.activeElement)) page.current?.focus({ preventScroll: true })
    const content = page.current?.firstElementChild
    return place > 0 && content ? holdPlace(scroller, content, place) : undefined
  }, [page, mobile, pathname, key, isReturn])

  useEffect(() => {
    const scroller = mobile ? page.current : document.scrollingElement
    const source = mobile ? page.current : document
    const remember = () => places.set(shown.current.key, scroller?.scrollTop ?? 0)
    source?.addEventListener('scroll', remember, { passive: true })
    return () => source?.removeEventListener('scroll', remember)
  }, [page, mobile])
}
