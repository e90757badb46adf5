/*
 * Three circles so small that their stroke fills them into dots.
 */
import { lineIcon } from '../drawing'

export const MoreIcon = lineIcon(
  'M4.2 12a.8.8 0 1 0 1.6 0a.8.8 0 1 0-1.6 0M11.2 12a.8.8 0 1 0 1.6 0a.8.8 0 1 0-1.6 0M18.2 12a.8.8 0 1 0 1.6 0a.8.8 0 1 0-1.6 0',
)
