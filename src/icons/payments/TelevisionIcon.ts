/*
 * A screen on a short stand with a foot.
 */
import { lineIcon } from '../drawing'

export const TelevisionIcon = lineIcon(
  'M5 5h14a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2ZM8 21h8M12 17v4',
)
