type Renderer<Piece> = (marked: string) => Piece

/** Cuts a text at its marks "[[…]]" and hands what they hold to the renderers in turn. */
export function splitMarkedText<Piece>(
  text: string | null | undefined,
  render: Renderer<Piece> | readonly Renderer<Piece>[],
): readonly (string | Piece)[] {
  const renderers = typeof render === 'function' ? [render] : render
  if (!text || renderers.length === 0) return []
  const pieces = text.split(/\[\[(.+?)\]\]/)
  if (pieces.length > 1 && pieces.at(-1) === '') pieces.pop()
  return pieces.map((piece, index) => (index % 2 ? (renderers[(index - 1) / 2]?.(piece) ?? piece) : piece))
}

/** Puts the merges in the place of the marks "%m0", "%m1" and so on. A mark without one leaves nothing. */
export const fillMergeMarks = <Piece>(text: string, merges: readonly Piece[]): readonly (string | Piece)[] =>
  text
    .split(/%m(\d+)/)
    .map((part, index) => (index % 2 ? (merges[Number(part)] ?? '') : part))
    .filter(piece => piece !== '')
