/**
 * Downloads what the page lists as "later", without running it: the first page isn't held up, and a customer who signs
 * in at once doesn't wait. Safari ignores it and loads each file when it is needed.
 */
export function fetchAhead() {
  for (const link of document.querySelectorAll<HTMLLinkElement>('link[rel=later]')) link.rel = 'prefetch'
}
