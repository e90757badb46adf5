const narrowest = 360
const lettersThere = 16
const dots = '...'

/** Shortens words that are longer than a line of the screen. A title of short words can wrap. */
export function shortenTitle(title: string): string {
  const words = title.split(' ')
  if (words.every(word => word.length <= lettersThere)) return title
  // Read only when needed, since the browser has to lay out the page for it.
  const width = window.innerWidth
  const limit = width > narrowest ? Math.ceil((width * lettersThere) / narrowest) : lettersThere
  return words.map(word => (word.length > limit ? word.slice(0, limit - dots.length) + dots : word)).join(' ')
}
