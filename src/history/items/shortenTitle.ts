const narrowest = 360
const lettersThere = 16
const dots = '...'

/** Cuts words that are longer than a line of the screen; all others can be broken over several lines. */
export function shortenTitle(title: string, width = window.innerWidth): string {
  const limit = width > narrowest ? Math.ceil((width * lettersThere) / narrowest) : lettersThere
  if (title.length <= limit) return title
  return title
    .split(' ')
    .map(word => (word.length > limit ? word.slice(0, limit - dots.length) + dots : word))
    .join(' ')
}
