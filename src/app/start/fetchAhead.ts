/**
 * Downloads what the page lists as "later", without running it: the first page isn't held up, and a customer who signs
 * in at once doesn't wait. What the sign-in itself needs comes first, and alone. Safari ignores it and loads each file
 * when it is needed.
 */
export function fetchAhead() {
  const [first, ...others] = document.querySelectorAll<HTMLLinkElement>('link[rel=later]')
  first?.addEventListener('load', () => {
    for (const link of others) link.rel = 'prefetch'
  })
  if (first) first.rel = 'prefetch'
}
