/*
 * A box under a wider lid, with a short handle line.
 */
import { lineIcon } from '../drawing'

export const ArchiveIcon = lineIcon(
  'M3 3h18a1 1 0 0 1 1 1v3a1 1 0 0 1-1 1H3a1 1 0 0 1-1-1V4a1 1 0 0 1 1-1M4 8v11a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V8M10 12h4',
)
