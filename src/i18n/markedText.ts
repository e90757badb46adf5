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
