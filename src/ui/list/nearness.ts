/** The parent in which the element scrolls; null if the page itself scrolls. */
function scrollerOf(element: Element): Element | null {
  for (let parent = element.parentElement; parent && parent !== document.body; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) return parent
  }
  return null
}

/** Calls `onNear` whenever the element comes within a screen's height of the visible area. Returns what ends this. */
export function watchNearness(element: Element, onNear: () => void): () => void {
  const observer = new IntersectionObserver(
    entries => entries.some(({ isIntersecting }) => isIntersecting) && onNear(),
    {
      root: scrollerOf(element),
      rootMargin: '100% 0px',
    },
  )
  observer.observe(element)
  return () => observer.disconnect()
}
