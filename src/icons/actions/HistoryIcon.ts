/*
 * Draws a clock face whose two hands meet at the centre, 12 by 12.
 */
import { lineIcon } from '../drawing'

export const HistoryIcon = lineIcon('M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0M12 6v6l4 2')
