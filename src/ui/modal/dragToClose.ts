/** In pixels. Shorter pulls are accidental. */
const closingDistance = 9

function isScrolledDown(target: EventTarget | null, panel: HTMLElement): boolean {
  let element = target instanceof Element ? target : null
  while (element && panel.contains(element)) {
    if (element.scrollTop > 0) return true
    element = element.parentElement
  }
  return false
}

/** Moves the sheet with a finger that pulls it down, and closes it if it was let go on its way down. Scrolled content scrolls back first. */
export function dragToClose(panel: HTMLElement, close: (event: object) => void): () => void {
  let start: Touch | undefined
  let distance = 0
  let isGoingDown = false

  const begin = (event: TouchEvent) => {
    start = event.touches.length === 1 && !isScrolledDown(event.target, panel) ? event.touches[0] : undefined
    distance = 0
  }

  const move = (event: TouchEvent) => {
    const touch = event.touches[0]
    if (!start || !touch) return
    const down = touch.clientY - start.clientY
    const aside = Math.abs(touch.clientX - start.clientX)
    if (distance === 0 && down <= aside) {
      // The first movement decides whether this is a pull, a scroll or a swipe.
      if (down < 0 || aside > 0) start = undefined
      return
    }
    event.preventDefault()
    if (down !== distance) isGoingDown = down > distance
    distance = Math.max(down, 0)
    panel.style.transition = 'none'
    panel.style.transform = `translateY(${distance}px)`
  }

  const end = (event: TouchEvent) => {
    if (!start) return
    start = undefined
    if (event.type === 'touchend' && distance > closingDistance && isGoingDown) close(event)
    // If the owner keeps the window open, the sheet moves back.
    requestAnimationFrame(() => {
      panel.style.transition = ''
      panel.style.transform = ''
    })
  }

  panel.addEventListener('touchstart', begin, { passive: true })
  panel.addEventListener('touchmove', move, { passive: false })
  panel.addEventListener('touchend', end)
  panel.addEventListener('touchcancel', end)
  return () => {
    panel.removeEventListener('touchstart', begin)
    panel.removeEventListener('touchmove', move)
    panel.removeEventListener('touchend', end)
    panel.removeEventListener('touchcancel', end)
  }
}
