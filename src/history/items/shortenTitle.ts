const narrowest = 360
const lettersThere = 16
const dots = '...'

/** Cuts words that are longer than a line of the screen; all others can be broken over several lines. */
export function shortenTitle(title: string): string {
  const words = title.split(' ')
  if (words.every(word => word.length <= lettersThere)) return title
  // Asked for only here, since the browser lays out the page to answer.
  const width = window.innerWidth
  const limit = width > narrowest ? Math.ceil((width * lettersThere) / narrowest) : lettersThere
  return words.map(word => (word.length > limit ? word.slice(0, limit - dots.length) + dots : word)).join(' ')
}
