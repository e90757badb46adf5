type Listener = (isNear: boolean, height: number) => void

/** What scrolls the element; none when it is the page itself. */
function scrollerOf(element: Element): Element | null {
  for (let parent = element.parentElement; parent && parent !== document.body; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  }
  return null
}

/**
 * Watches elements of one scrolled list: each is told when it comes within a screen's height of what is in sight,
 * and when it leaves. The function returns what ends the watch.
 */
export function createNearnessWatch() {
  const listeners = new Map<Element, Listener>()
  let observer: IntersectionObserver | undefined

  const tell = (entries: readonly IntersectionObserverEntry[]) => {
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      listeners.get(target)?.(isIntersecting, boundingClientRect.height)
    }
  }

  return (element: Element, listener: Listener): (() => void) => {
    observer ??= new IntersectionObserver(tell, { root: scrollerOf(element), rootMargin: '100% 0px' })
    listeners.set(element, listener)
    observer.observe(element)
    return () => {
      listeners.delete(element)
      observer?.unobserve(element)
    }
  }
}

export type NearnessWatch = ReturnType<typeof createNearnessWatch>
