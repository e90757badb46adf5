/*
 * A keyboard frame; dots are keys, the long line a space bar.
 */
import { lineIcon } from '../drawing'

export const KeyboardIcon = lineIcon(
  'M4 5h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2M6 9h.01M10 9h.01M14 9h.01M18 9h.01M8 12.5h.01M12 12.5h.01M16 12.5h.01M8 16h8',
)
