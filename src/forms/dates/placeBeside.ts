const gap = 8

/** Keeps a panel below its field, or above it if there is more room. Returns a function that stops following it. */
export function placeBeside(panel: HTMLElement, field: HTMLElement): () => void {
  const place = () => {
    const { top, bottom, left } = field.getBoundingClientRect()
    const { offsetWidth: width, offsetHeight: height } = panel
    const { clientWidth, clientHeight } = document.documentElement
    const fitsBelow = bottom + gap + height <= clientHeight || clientHeight - bottom >= top
    const wanted = fitsBelow ? bottom + gap : top - gap - height
    panel.style.top = `${Math.max(gap, Math.min(wanted, clientHeight - gap - height))}px`
    panel.style.left = `${Math.max(gap, Math.min(left, clientWidth - gap - width))}px`
  }
  place()
  window.addEventListener('resize', place)
  window.addEventListener('scroll', place, { capture: true, passive: true })
  return () => {
    window.removeEventListener('resize', place)
    window.removeEventListener('scroll', place, { capture: true })
  }
}
