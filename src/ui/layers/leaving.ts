const duration = 250

/**
 * Lets a closed window slide away. It is gone at once, since it shares the store with whatever opens next; what
 * still moves is a picture of it.
 */
export function showLeaving(host: HTMLElement) {
  if (host.hidden || !host.animate || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const picture = host.cloneNode(true)
  if (!(picture instanceof HTMLElement)) return
  for (const element of picture.querySelectorAll('iframe, video, audio')) element.remove()
  // Buttons of one name would take each other's choice.
  for (const element of picture.querySelectorAll('[name]')) element.removeAttribute('name')
  picture.classList.add('ryx-layer--leaving')
  picture.inert = true
  picture.ariaHidden = 'true'
  document.body.append(picture)
  const scrolled = host.querySelectorAll('.ryx-modal__inner')
  picture.querySelectorAll('.ryx-modal__inner').forEach((element, index) => {
    element.scrollTop = scrolled[index]?.scrollTop ?? 0
  })
  setTimeout(() => picture.remove(), duration)
}
