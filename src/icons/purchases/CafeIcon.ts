/*
 * A cup with a handle and three short lines of steam.
 */
import { lineIcon } from '../drawing'

export const CafeIcon = lineIcon(
  'M10 2v2M14 2v2M16 8a1 1 0 0 1 1 1v8a4 4 0 0 1-4 4H7a4 4 0 0 1-4-4V9a1 1 0 0 1 1-1h14a4 4 0 1 1 0 8h-1M6 2v2',
)
