const duration = 250

/**
 * Lets a closed window slide away. The window itself is removed at once, since it shares the store with the window
 * that opens next; a copy of it slides away.
 */
export function showLeaving(host: HTMLElement) {
  if (host.hidden || !host.animate || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const copy = host.cloneNode(true)
  if (!(copy instanceof HTMLElement)) return
  for (const element of copy.querySelectorAll('iframe, video, audio')) element.remove()
  // Radio buttons with the same name would uncheck each other.
  for (const element of copy.querySelectorAll('[name]')) element.removeAttribute('name')
  copy.classList.add('ryx-layer--leaving')
  copy.inert = true
  copy.ariaHidden = 'true'
  document.body.append(copy)
  const scrolled = host.querySelectorAll('.ryx-modal__inner')
  copy.querySelectorAll('.ryx-modal__inner').forEach((element, index) => {
    element.scrollTop = scrolled[index]?.scrollTop ?? 0
  })
  setTimeout(() => copy.remove(), duration)
}
