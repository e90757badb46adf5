import { firstPage } from '@/core/utils/timing/firstPage'

/**
 * Downloads what the page lists as "later", without running it: a customer who signs in at once doesn't wait. What the
 * sign-in itself needs comes first, and alone; the rest doesn't hold up the first page. Safari ignores it and loads
 * each file when it is needed.
 */
export function fetchAhead() {
  const [first, ...others] = document.querySelectorAll<HTMLLinkElement>('link[rel=later]')
  first?.addEventListener('load', async () => {
    await firstPage
    for (const link of others) link.rel = 'prefetch'
  })
  if (first) first.rel = 'prefetch'
}
