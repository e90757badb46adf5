type Renderer<Piece> = (marked: string) => Piece

/** Cuts a text at its marks "[[…]]". The first renderer gets the words inside the first mark, and so on. */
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

/** Replaces the marks "%m0", "%m1" and so on with the merges. A mark without a merge is removed. */
export const fillMergeMarks = <Piece>(text: string, merges: readonly Piece[]): readonly (string | Piece)[] =>
  text
    .split(/%m(\d+)/)
    .map((part, index) => (index % 2 ? (merges[Number(part)] ?? '') : part))
    .filter(piece => piece !== '')
